import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import type { Action } from 'redux';
import { errorText } from '#/core/api/errors';
import { type RootState, useAppStore } from '#/core/store/rootState';
import { isSameOpening, TimesheetV2Action } from '../machine';
import { GetTimeSheetViewDocument } from '../operations.generated';

/**
 * For steps that save: a save replaces the whole pay period, so the sheet is read once more right before. Somebody may
 * have clocked out at the school's kiosk while the day lay open here. What is sent may depend on what stands there now. A
 * second press is ignored while the first runs.
 */
export function useSendFresh() {
  const client = useApolloClient();
  const store = useAppStore();
  const isBusy = useRef(false);
  const [isSending, setIsSending] = useState(false);

  /** Says whether the same sheet still lies open after that. */
  const readAnew = async () => {
    const { timesheetV2: state } = store.getState();
    if (state.type === 'loading') return true;
    const { data } = await client.query({
      query: GetTimeSheetViewDocument,
      variables: {
        payPeriodId: state.currentPayPeriodId,
        employeeId: state.timesheetUser.id,
        orgId: state.timesheetUser.orgId,
      },
      fetchPolicy: 'network-only',
      // It must not join a request that has left before.
      context: { queryDeduplication: false },
    });
    const view = data?.timeSheet?.timeSheetViewForEmployee;
    const isOpen = isSameOpening(state, store.getState().timesheetV2);
    if (view && isOpen) store.dispatch(TimesheetV2Action.loadView(view));
    return isOpen;
  };

  const sendFresh = async (wanted: Action | ((state: RootState) => Action | undefined)) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsSending(true);
    try {
      if (!(await readAnew())) return;
      const action = typeof wanted === 'function' ? wanted(store.getState()) : wanted;
      if (action) store.dispatch(action);
    } catch (error) {
      const failure = { type: 'failed', reason: errorText(error) } as const;
      const isOnDay = store.getState().timesheetV2.type === 'dayForm';
      const fail = isOnDay ? TimesheetV2Action.saveDayFailed : TimesheetV2Action.autoFillTimesheetFailed;
      store.dispatch(fail(failure));
    } finally {
      isBusy.current = false;
      setIsSending(false);
    }
  };

  return { sendFresh, isSending };
}
