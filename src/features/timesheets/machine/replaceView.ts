import { followView } from './form/followView';
import { settleSave } from './saving/settleSave';
import type { FocusedState, LoadedState, TimesheetView } from './TimesheetV2State';
import { unzipView } from './unzipView';

/** A newer view takes the place of the held one; the edits of an open day stay. */
export function replaceView<State extends LoadedState>(state: State, view: TimesheetView): State {
  if (state.type === 'summary') return { ...state, view };
  const focused: FocusedState = state;
  const opened = unzipView(view, focused.view.day.date);
  if (!opened) return state;
  const { unconfirmed, ...rest } = focused;
  // Now it shows whether the save arrived of which nobody could tell.
  const dayForm = (unconfirmed && settleSave(focused, unconfirmed, opened)) ?? focused.dayForm;
  return { ...rest, view: opened, dayForm: followView({ ...focused, dayForm }, opened) } as unknown as State;
}
