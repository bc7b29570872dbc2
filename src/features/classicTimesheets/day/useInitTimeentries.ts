import { useEffect } from 'react';
import { useAppStore } from '#/core/store/rootState';
import type { Timesheet } from '../timeEntry';
import { useEntryWrites } from './saving/useEntryWrites';
import { refillEntries, updateTimeentriesAction, withEdits } from './timeEntries';
import { useDayParams } from './useDayParams';

/** Keeps the stored entries those of the open day, for as long as it is open. */
export function useInitTimeentries({ timesheet, loaded }: { timesheet?: Timesheet; loaded: boolean }) {
  const { date } = useDayParams();
  const store = useAppStore();
  const { unsent } = useEntryWrites();
  const entries = timesheet?.timeEntries;
  useEffect(() => {
    if (!loaded) return;
    const own = (entries ?? []).filter((entry) => entry !== null).filter(({ startDate }) => startDate === date);
    const { timeEntries } = store.getState().timesheet;
    const opened = timeEntries ? own : own.map((entry) => withEdits(entry, unsent.get(entry.id)));
    // From now on they are the page's.
    for (const { id } of own) unsent.delete(id);
    store.dispatch(updateTimeentriesAction(refillEntries(timeEntries, opened)));
  }, [entries, loaded, date, store, unsent]);
  useEffect(() => () => void store.dispatch(updateTimeentriesAction(null)), [store]);
}
