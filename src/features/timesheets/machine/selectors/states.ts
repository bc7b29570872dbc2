import { type RootState, selectUser } from '#/core/store/rootState';
import { hasChanges } from '../form/DayForm';
import type { FocusedState, LoadedState, TimesheetV2State } from '../TimesheetV2State';

type KindOf<Type> = Extract<TimesheetV2State, { type: Type }>;

/**
 * Picks the slice while it is in one of these states, and otherwise answers what it was then: a page that is being
 * replaced keeps its last data. Pages are only shown once the slice was there.
 */
export function createStateSelector<const Type extends TimesheetV2State['type']>(...types: readonly Type[]) {
  let last: KindOf<Type> | undefined;
  return ({ timesheetV2 }: Pick<RootState, 'timesheetV2'>) => {
    if ((types as readonly string[]).includes(timesheetV2.type)) last = timesheetV2 as KindOf<Type>;
    return last as KindOf<Type>;
  };
}

export const selectLoadedTimesheet = createStateSelector('summary', 'dayForm', 'entryComments');
/** The whole sheet. */
export const selectUnfocusedTimesheet = createStateSelector('summary');
/** One day of it. */
export const selectFocusedTimesheet = createStateSelector('dayForm', 'entryComments');
export const selectCommentTimesheet = createStateSelector('summary', 'entryComments');

/** Who looks at the sheet: its owner, or an administrator. */
export const selectActingUser = selectUser;

/** Everything of the sheet but its days. */
export const restOfView = (state: LoadedState): FocusedState['view']['restOfView'] =>
  state.type === 'summary' ? state.view : state.view.restOfView;

/** Whether edits of a day would get lost with the sheet. */
export const selectHasUnsavedDay = ({ timesheetV2: state }: Pick<RootState, 'timesheetV2'>) =>
  (state.type === 'dayForm' || state.type === 'entryComments') && hasChanges(state.dayForm);

/** Why the last save, submission or auto-fill came to nothing. It goes with the next try. */
export function selectWriteFailure(root: Pick<RootState, 'timesheetV2'>) {
  const state = selectLoadedTimesheet(root);
  return state.type === 'entryComments' ? undefined : state.failure;
}
