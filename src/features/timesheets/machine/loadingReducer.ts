/*
 * Gathers periods, user and view until the three are there, then stays at `done`, which takes
 * nothing more but a reset. `join` derives the state's type from the parts at hand, so no order of
 * arrival needs a case of its own.
 */
import type { TimesheetV2Action } from './TimesheetV2Action';
import { Loaded } from './TimesheetV2State';

type Parts = Partial<Omit<Extract<Loaded, { type: 'done' }>, 'type'>>;

/** Collects what the loader brings, in whatever order it comes. */
export function loadingReducer(loaded: Loaded, action: TimesheetV2Action): Loaded {
  if (action.type === '@timesheetV2/reset') return Loaded.none();
  if (loaded.type === 'done') return loaded;
  // The parts collected so far are carried over, and a second view replaces the first.
  const { type: _, ...parts } = loaded;
  switch (action.type) {
    case '@timesheetV2/loadPayPeriods':
      return join({ ...parts, periods: action.payPeriods, currentPayPeriodId: action.currentPayPeriodId });
    case '@timesheetV2/loadUser':
      return join({ ...parts, user: action.user });
    case '@timesheetV2/loadView':
      return join({ ...parts, view: action.view });
    default:
      return loaded;
  }
}

function join({ periods, currentPayPeriodId, user, view }: Parts): Loaded {
  // A `currentPayPeriodId` of null counts as arrived; `undefined` alone means still awaited.
  if (!periods || currentPayPeriodId === undefined) {
    if (user) return view ? Loaded.userAndView({ user, view }) : Loaded.user({ user });
    return view ? Loaded.view({ view }) : Loaded.none();
  }
  const known = { currentPayPeriodId, periods };
  if (user) return view ? Loaded.done({ ...known, user, view }) : Loaded.periodsAndUser({ ...known, user });
  return view ? Loaded.periodsAndView({ ...known, view }) : Loaded.periods(known);
}
