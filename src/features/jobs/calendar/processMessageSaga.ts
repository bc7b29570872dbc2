import type { Action, Store } from 'redux';
import { call, getContext, put } from 'redux-saga/effects';
import { newAssignmentCodes, removeAssignmentCodes } from '#/core/constants/notifications';
import { log } from '#/core/log';
import { type processMessage, refetchJobListOnNotificationReceive, refetchJobsList } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { type CalendarAccess, getCalendarAccess } from '#/device/calendar';
import type { PushMessageData } from '#/device/push';
import { syncCalendar } from './syncCalendar';

const assignmentCodes = [...newAssignmentCodes, ...removeAssignmentCodes];

/** Follows a push message about an assignment in the phone's calendar, and has the list of jobs loaded again. */
export function* processMessageSaga({ payload: { message, onProcessed } }: ReturnType<typeof processMessage>) {
  try {
    const access: CalendarAccess = yield call(getCalendarAccess);
    const store: Store<RootState, Action> = yield getContext('store');
    const { auth, calendar, ui } = store.getState();
    if (access !== 'granted' || !calendar.isCalendarAccessGranted || !auth.credentials?.access_token) return;

    const { NotificationReasonId: reason = '' } = (message.data ?? {}) as PushMessageData;
    // A late message tells what was, and one day of several may be meant: the server knows what is so.
    if (assignmentCodes.includes(reason)) yield call(syncCalendar, store);
    yield put(
      ui.refetchJobsListOnNotificationReceive ? refetchJobsList(true) : refetchJobListOnNotificationReceive(true),
    );
  } catch (error) {
    log.error('A push message was not followed in the calendar', { error: String(error) });
    yield put(refetchJobListOnNotificationReceive(true));
  } finally {
    onProcessed?.();
  }
}
