import type { Action, Store } from 'redux';
import { runSaga } from 'redux-saga';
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
import { removeCalendarEvent } from './removeCalendarEvent';
import { saveEventToCalendar } from './saveEventToCalendar';
import { inTurn, leaveCalendar } from './syncCalendar';

type AppStore = Store<RootState, Action>;
type Days = Awaited<ReturnType<typeof loadAssignment>>;

/** Follows a push message about an assignment in the phone's calendar, and has the list of jobs loaded again. */
export function* processMessageSaga({ payload: { message, onProcessed } }: ReturnType<typeof processMessage>) {
  try {
    const access: CalendarAccess = yield call(getCalendarAccess);
    const store: AppStore = yield getContext('store');
    const { auth, calendar, ui } = store.getState();
    if (access !== 'granted' || !calendar.isCalendarAccessGranted || !auth.credentials?.access_token) return;

    const { NotificationReasonId: reason = '', ObjectId: assignmentId = '' } = (message.data ?? {}) as PushMessageData;
    if (newAssignmentCodes.includes(reason)) {
      const days: Days = yield call(loadAssignment, store, assignmentId);
      if (days.length > 0) yield call(inTurn, () => saveAssignment(store, assignmentId, days));
    }
    if (removeAssignmentCodes.includes(reason)) yield call(leaveCalendar, store, assignmentId);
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

async function loadAssignment({ getState, dispatch }: AppStore, assignmentId: string) {
  const accessToken = await getAccessToken(getState, dispatch);
  const variables = { id: getState().user.userId, assignmentId };
  const { employee } = await postOperation(accessToken, GetSpecificAssignment, variables);
  return employee?.employeeSpecificAssignment?.filter((day) => day !== null) ?? [];
}

async function saveAssignment(store: AppStore, assignmentId: string, days: Days) {
  const { calendar, user } = store.getState();
  // The phone is the administrator's own, whomever they act as.
  if (user.impersonation.actingUserId) return;
  const { savedCalendarEvents, isCalendarAccessGranted } = calendar;
  // A late message may bring an assignment that is cancelled by now.
  const kept = days.filter(({ assignment }) => !assignment?.cancelledAtUtc);
  const isKept = new Set(kept.map(({ id }) => id));
  // Without a day that it had, the assignment is written anew.
  if (savedCalendarEvents.some((record) => record.assignmentId === assignmentId && !isKept.has(record.id))) {
    await removeCalendarEvent(savedCalendarEvents, assignmentId, store.dispatch, isCalendarAccessGranted);
  }
  await Promise.all(kept.map((day) => runSaga(store, saveEventToCalendar, day).toPromise()));
}
