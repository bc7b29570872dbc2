import { CHANGED } from '#/ui/approval/checkSeen';
import type { DayForm } from './form/DayForm';
import { followView } from './form/followView';
import { dropLost, isEnteredTwice, listDisputed } from './form/overtaken';
import { settleSave } from './saving/settleSave';
import type { DayFormState, FocusedState, LoadedState, TimesheetView } from './TimesheetV2State';
import { unzipView } from './unzipView';

/** A newer view takes the place of the held one; the edits of an open day stay. */
export function replaceView<State extends LoadedState>(state: State, view: TimesheetView): State {
  if (state.type === 'summary') return { ...state, view };
  const focused: FocusedState = state;
  const opened = unzipView(view, focused.view.day.date);
  if (!opened) return state;
  const { unconfirmed, isOvertaken: wasOvertaken, ...rest } = focused;
  // Now it shows whether the save arrived of which nobody could tell.
  const left = unconfirmed && settleSave(focused, unconfirmed, opened);
  const edited = left ? { ...focused, dayForm: left } : focused;
  const arrived = left && unconfirmed;
  const next: FocusedState = { ...rest, view: opened, dayForm: followView(edited, opened, arrived) };
  const disputed = listDisputed(edited, next, arrived);
  const isOvertaken = wasOvertaken || disputed.length > 0 || isEnteredTwice(next, focused.view);
  return tellOvertaken(disputed.length > 0 ? showSaved(next, disputed) : next, isOvertaken) as unknown as State;
}

/** The page shows what others have saved of these entries, also where they were to be removed. */
const showSaved = ({ dayForm, overtaken = [], ...state }: FocusedState, ids: readonly string[]): FocusedState => ({
  ...state,
  dayForm: { ...dayForm, deletedIds: dayForm.deletedIds.filter((id) => !ids.includes(id)) },
  overtaken: [...overtaken, ...ids],
});

/** Says that somebody else's work has met what is entered here, which is to be looked at again before it is saved. */
function tellOvertaken(state: FocusedState, isOvertaken: boolean): FocusedState {
  if (state.type !== 'dayForm') return isOvertaken ? { ...state, isOvertaken } : state;
  const dayForm = dropLost(state);
  return dayForm === state.dayForm && !isOvertaken ? state : tellChanged(state, dayForm);
}

/** Leaves the day with what can still be saved, to be looked at again. */
export const tellChanged = ({ validations: _, ...state }: DayFormState, dayForm: DayForm): DayFormState => ({
  ...state,
  dayForm,
  failure: { type: 'failed', reason: CHANGED },
});
