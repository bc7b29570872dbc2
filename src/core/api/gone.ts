import type { ObservableQuery } from '@apollo/client';
import { useEffect, useMemo, useState, useSyncExternalStore } from 'react';

/** A record that has left the lists in which it stood, by its type and its id: "Vacancy 5". */
type GoneRecord = `${string} ${string}`;

let gone: readonly GoneRecord[] = [];
const lists = new Set<() => void>();

const listen = (onChange: () => void) => {
  lists.add(onChange);
  return () => void lists.delete(onChange);
};

/** Takes records out of every open list at once, and keeps them out until the server has answered the list anew. */
export function markGone(...records: GoneRecord[]) {
  gone = [...gone, ...records];
  for (const onChange of lists) onChange();
}

/**
 * What a list must not show although its answer has it: the records that went after the answer was asked for. Without
 * this, a list that loads slowly after a write, or not at all, denies the write. Without `list` it is all that went since
 * the page came: for records that never return.
 */
export function useGone(list?: Pick<ObservableQuery, 'subscribe'>): ReadonlySet<string> {
  const all = useSyncExternalStore(listen, () => gone);
  const [known, setKnown] = useState(() => gone.length);
  useEffect(() => {
    if (!list) return;
    let asked: number | undefined;
    const subscription = list.subscribe(({ loading, error }) => {
      if (loading) {
        asked ??= gone.length;
        return;
      }
      if (asked !== undefined && !error) setKnown(asked);
      asked = undefined;
    });
    return () => subscription.unsubscribe();
  }, [list]);
  // Long lists are prepared anew for another set, so it stays the same as long as its content does.
  return useMemo(() => new Set(all.slice(known)), [all, known]);
}
