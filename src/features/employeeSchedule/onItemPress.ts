import type { Action, Store } from 'redux';
import { openAbsence } from '#/core/routes/openAbsence';
import type { RootState } from '#/core/store/rootState';
import type { ScheduleAbsence } from './useShowSelectedDays';

type Item = Pick<ScheduleAbsence, '__typename' | 'id'>;

/** Opens an absence of the schedule to be changed. */
export function onItemPress({ __typename, id }: Item, store: Store<RootState, Action>) {
  if (__typename === 'Absence') openAbsence(store, { absenceId: id });
}
