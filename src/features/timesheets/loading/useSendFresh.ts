import { useApolloClient } from '@apollo/client/react';
import { useSyncExternalStore } from 'react';
import type { Action } from 'redux';
import { errorText } from '#/core/api/errors';
import { type RootState, useAppStore } from '#/core/store/rootState';
import { rememberEach } from '#/core/utils/remember';
import { checkSeen } from '#/ui/approval/checkSeen';
import { getHours, isSameOpening, selectClosedEdits, selectWriteFailure, TimesheetV2Action } from '../machine';
import { GetTimeSheetViewDocument } from '../operations.generated';

/** Whether the open sheet is being sent. The day's page shows it also when the disclaimer above it has asked for that. */
const sendingOf = rememberEach((_: ReturnType<typeof useAppStore>) => {
  const watchers = new Set<() => void>();
  let isSending = false;
  return {
    isSending: () => isSending,
    setIsSending(next: boolean) {
      isSending = next;
      for (const tell of watchers) tell();
    },
    watch(tell: () => void) {
      watchers.add(tell);
      return () => void watchers.delete(tell);
    },
  };
});

/**
 * For steps that save: a save replaces the whole pay period, so the sheet is read once more right before. Somebody may
 * have clocked out at the school's kiosk while the day lay open here. What is sent may depend on what stands there now. A
 * second press is ignored while the first runs.
 */
export function useSendFresh() {
  const client = useApolloClient();
  const store = useAppStore();
  const sending = sendingOf(store);
  const isSending = useSyncExternalStore(sending.watch, sending.isSending);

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
    });
    const view = data?.timeSheet?.timeSheetViewForEmployee;
    const isOpen = isSameOpening(state, store.getState().timesheetV2);
    if (view && isOpen) store.dispatch(TimesheetV2Action.loadView(view));
    return isOpen;
  };

  const run = async (send: () => Promise<void>) => {
    if (sending.isSending()) return;
    sending.setIsSending(true);
    try {
      await send();
    } catch (error) {
      const failure = { type: 'failed', reason: errorText(error) } as const;
      const isOnDay = store.getState().timesheetV2.type === 'dayForm';
      const fail = isOnDay ? TimesheetV2Action.saveDayFailed : TimesheetV2Action.autoFillTimesheetFailed;
      store.dispatch(fail(failure));
    } finally {
      sending.setIsSending(false);
    }
  };

  const sendFresh = (wanted: Action | ((state: RootState) => Action | undefined)) =>
    run(async () => {
      const failure = selectWriteFailure(store.getState());
      if (!(await readAnew())) return;
      // What the day has just been told by a colleague's work is to be looked at first.
      if (selectWriteFailure(store.getState()) !== failure) return;
      const entryIds = selectClosedEdits(store.getState());
      if (entryIds.length > 0) {
        store.dispatch(TimesheetV2Action.saveDayFailed({ type: 'closed', entryIds }));
        return;
      }
      const action = typeof wanted === 'function' ? wanted(store.getState()) : wanted;
      if (action) store.dispatch(action);
    });

  /** For a submission: it covers the hours that the page shows, and no others. */
  const sendSeen = (action: Action) =>
    run(async () => {
      const seen = getHours(store.getState().timesheetV2);
      let isOpen = true;
      const read = async () => {
        isOpen = await readAnew();
        return isOpen ? getHours(store.getState().timesheetV2) : seen;
      };
      await checkSeen({ seen, read });
      if (isOpen) store.dispatch(action);
    });

  return { sendFresh, sendSeen, isSending };
}
