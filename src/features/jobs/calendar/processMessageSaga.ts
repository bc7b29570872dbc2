import type { Action, Store } from 'redux';
import { call, getContext, put } from 'redux-saga/effects';
import { postOperation } from '#/core/api/postOperation';
import { newAssignmentCodes, removeAssignmentCodes } from '#/core/constants/notifications';
import { log } from '#/core/log';
import { getAccessToken } from '#/core/session/getAccessToken';
import { type processMessage, refetchJobListOnNotificationReceive, refetchJobsList } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { type CalendarAccess, getCalendarAccess } from '#/device/calendar';
import type { PushMessageData } from '#/device/push';
import { GetSpecificAssignment } from '../operations.generated';
import { removeCalendarEvent, syncCalendar } from './syncCalendar';

/** Follows a push message about an assignment in the phone's calendar, and has the list of jobs loaded again. */
export function* processMessageSaga({ payload: { message, onProcessed } }: ReturnType<typeof processMessage>) {
  try {
    const access: CalendarAccess = yield call(getCalendarAccess);
    const store: Store<RootState, Action> = yield getContext('store');
    const { auth, calendar, ui } = store.getState();
    if (access !== 'granted' || !calendar.isCalendarAccessGranted || !auth.credentials?.access_token) return;

    const { NotificationReasonId: reason = '', ObjectId: assignmentId = '' } = (message.data ?? {}) as PushMessageData;
    if (newAssignmentCodes.includes(reason)) {
      const days: Awaited<ReturnType<typeof loadAssignment>> = yield call(loadAssignment, store, assignmentId);
      yield call(syncCalendar, store, { days, assignmentId });
    }
    if (removeAssignmentCodes.includes(reason)) yield call(removeCalendarEvent, store, assignmentId);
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

async function loadAssignment({ getState, dispatch }: Store<RootState, Action>, assignmentId: string) {
  const accessToken = await getAccessToken(getState, dispatch);
  const variables = { id: getState().user.userId, assignmentId };
  const { employee } = await postOperation(accessToken, GetSpecificAssignment, variables);
  return employee?.employeeSpecificAssignment?.filter((day) => day !== null) ?? [];
}
