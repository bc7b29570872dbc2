import { useEffect } from 'react';
import { updateTimeentriesAction } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import type { Timesheet } from '../timeEntry';
import { refillEntries } from './timeEntries';
import { useDayParams } from './useDayParams';

/** Keeps the stored entries those of the open day, for as long as it is open. */
export function useInitTimeentries({ timesheet, loaded }: { timesheet?: Timesheet; loaded: boolean }) {
  const { date } = useDayParams();
  const store = useAppStore();
  const entries = timesheet?.timeEntries;
  useEffect(() => {
    if (!loaded) return;
    const own = (entries ?? []).filter((entry) => entry !== null).filter(({ startDate }) => startDate === date);
    store.dispatch(updateTimeentriesAction(refillEntries(store.getState().timesheet.timeEntries, own)));
  }, [entries, loaded, date, store]);
  useEffect(() => () => void store.dispatch(updateTimeentriesAction(null)), [store]);
}
