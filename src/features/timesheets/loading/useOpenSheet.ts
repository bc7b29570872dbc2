import { askToLeaveWork } from '#/core/session/unsavedWork';
import { useAppStore } from '#/core/store/rootState';
import { selectHasUnsavedDay, TimesheetV2Action } from '../machine';

/**
 * Has a sheet loaded anew, then goes to it. Hours that aren't saved go on where they belong to it, and are asked about
 * where another sheet would take their place.
 */
export function useOpenSheet() {
  const store = useAppStore();
  return (sheet: { payPeriodId: string; employeeId: string | undefined }, go: () => void) => {
    const { timesheetV2: held } = store.getState();
    const open = () => {
      store.dispatch(TimesheetV2Action.reset());
      go();
    };
    if (held.type === 'loading' || !selectHasUnsavedDay(store.getState())) open();
    else if (held.currentPayPeriodId === sheet.payPeriodId && held.timesheetUser.id === sheet.employeeId) go();
    else askToLeaveWork(open);
  };
}
