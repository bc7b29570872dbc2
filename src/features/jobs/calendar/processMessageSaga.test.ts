import { type Action, applyMiddleware, combineReducers, legacy_createStore, type Reducer } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { NOTIFICATION_REASON_IDS } from '#/core/constants/notifications';
import { authReducer } from '#/core/session/auth';
import { uiReducer } from '#/core/session/ui';
import { userReducer } from '#/core/session/user';
import {
  processMessage,
  refetchJobsList,
  setCalendarAccessGranted,
  setSelectedCalendar,
  setUserId,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
} from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { events } from '#/device/calendar/index.web';
import { createBackend } from '../../../../backend/createBackend';
import { calendarReducer } from './calendar';
import { readAssignmentId } from './getCalendarEventData';
import { processMessageSaga } from './processMessageSaga';
import { trackAppStateSaga } from './trackAppStateSaga';

const loginEmail = 'sara.lindgren@cedarvalley.test';

function setUp() {
  const backend = createBackend();
  global.fetch = (address, init) => backend.fetch(address as string, init);
  const workflows = createSagaMiddleware();
  const reducers = { auth: authReducer, user: userReducer, ui: uiReducer, calendar: calendarReducer };
  const reducer = combineReducers(reducers) as unknown as Reducer<RootState, Action>;
  const store = legacy_createStore(reducer, applyMiddleware(workflows));
  workflows.setContext({ store });

  const [user] = backend.district.where('User', { loginEmail });
  backend.control({ tokenSeconds: -60 });
  const credentials = backend.signIn(loginEmail);
  backend.control({ tokenSeconds: 3600 });
  store.dispatch(updateAuthCredentialsAction(credentials));
  store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
  store.dispatch(setUserId(user.id));
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));

  /** Tells whether the list of jobs is to load again. */
  const push = async (NotificationReasonId: string, ObjectId: string) => {
    store.dispatch(refetchJobsList(false));
    const message = { data: { NotificationReasonId, ObjectId } };
    await new Promise<void>((onProcessed) => {
      workflows.run(processMessageSaga, processMessage({ message, onProcessed }));
    });
    return store.getState().ui.refetchJobsList;
  };
  const comeBack = () => workflows.run(trackAppStateSaga, 'active').toPromise();
  const memberIds = backend.district.where('OrgUser', { userId: user.id }).map(({ id }: { id: string }) => id);
  const assignments: { id: string }[] = backend.district
    .all('Assignment')
    .filter(
      (assignment: { employeeId: string; cancelledAtUtc?: string }) =>
        memberIds.includes(assignment.employeeId) && !assignment.cancelledAtUtc,
    );
  const countDays = (assignmentId: string) => backend.district.where('VacancyDetail', { assignmentId }).length;
  return { store, push, comeBack, assignments, countDays };
}

const countEvents = (assignmentId: string) =>
  [...events.values()].filter((event) => readAssignmentId(event) === assignmentId).length;

test('messages put an assignment into the calendar and take it out', async () => {
  const { store, push, assignments, countDays } = setUp();
  const [first, second] = assignments.sort((a, b) => countDays(b.id) - countDays(a.id));
  if (!first || !second) throw new Error('The substitute has too few assignments');
  expect(countDays(first.id)).toBeGreaterThan(1);

  expect(await push(NOTIFICATION_REASON_IDS.Sub_AssignedByOther, first.id)).toBe(true);
  await push(NOTIFICATION_REASON_IDS.Sub_AssignedBySelf, second.id);
  await push(NOTIFICATION_REASON_IDS.Sub_AssignmentUpdatedByOther, first.id);
  expect([first, second].map(({ id }) => countEvents(id))).toEqual([first, second].map(({ id }) => countDays(id)));

  await push(NOTIFICATION_REASON_IDS.Sub_RemovedByOther, first.id);
  expect([first, second].map(({ id }) => countEvents(id))).toEqual([0, countDays(second.id)]);

  store.dispatch(setCalendarAccessGranted(false));
  expect(await push(NOTIFICATION_REASON_IDS.Sub_RemovedByOther, second.id)).toBe(false);
  expect(countEvents(second.id)).toBe(countDays(second.id));
});

test('whoever comes back to the app finds the phone’s calendars of now, and the chosen one still chosen', async () => {
  const { store, comeBack } = setUp();
  store.dispatch(setSelectedCalendar('gone'));
  await comeBack();
  const { availableCalendars, selectedCalendarId } = store.getState().calendar;
  expect(availableCalendars.map(({ title }) => title)).toEqual(['Personal', 'Work']);
  expect(selectedCalendarId).toBe('gone');
});
