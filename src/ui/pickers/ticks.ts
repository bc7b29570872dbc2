import { createContext, use, useCallback, useLayoutEffect, useRef } from 'react';

/** What is ticked in a list. Its rows read it from here, so that a tick draws two rows and not the list around them. */
export const Ticks = createContext<ReadonlySet<string | number>>(new Set());

/** Of a row. */
export type TickProps<Id> = { id: Id; name: string; onPress: (id: Id) => void };

export const useIsTicked = (id: string | number) => use(Ticks).has(id);

/** Stays the same while what a press does changes: no row is drawn again for it. */
export function useTick<Id>(onItemPress: (id: Id) => void) {
  const latest = useRef(onItemPress);
  useLayoutEffect(() => {
    latest.current = onItemPress;
  });
  return useCallback((id: Id) => latest.current(id), []);
}
