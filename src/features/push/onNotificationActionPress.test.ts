import { combineReducers, legacy_createStore } from 'redux';
import { PUSH_NOTIFICATION_ACTIONS_IDS } from '#/core/constants/notifications';
import { authReducer } from '#/core/session/auth';
import { updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import { showNotification } from '#/device/notifications';
import { shown } from '#/device/notifications/index.web';
import { ask } from '../../../backend/ask';
import { createBackend } from '../../../backend/createBackend';
import { onNotificationActionPress } from './onNotificationActionPress';

beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

const { SUBSTITUTE_ACCEPT_NEW_JOB, SUBSTITUTE_DECLINE_NEW_JOB } = PUSH_NOTIFICATION_ACTIONS_IDS;
const loginEmail = 'sara.lindgren@cedarvalley.test';
const findJobs = `query ($id: ID!, $orgIds: [ID!]) {
  vacancy { subJobSearch(id: $id, orgIds: $orgIds) { results { vacancy { id } } } } }`;

/** The phone of a substitute in two districts, with the notification of a job in the second. A press starts the app. */
async function setUp() {
  const backend = createBackend({ now: () => new Date('2026-03-04T07:00:00') });
  const [user] = backend.district.where('User', { loginEmail });
  const membership = backend.district.where('OrgUser', { userId: user.id }).at(-1);
  const { data: found } = await ask(backend, user, findJobs, { id: user.id, orgIds: [membership.orgId] });
  const job = backend.district.get('Vacancy', found.vacancy.subJobSearch.results[0].vacancy.id);

  const asked: string[] = [];
  global.fetch = (address, init) => {
    asked.push(/(?:query|mutation) (\w+)/.exec(String(init?.body))?.[1] ?? String(address));
    return backend.fetch(address as string, init);
  };

  backend.control({ tokenSeconds: -60 });
  const credentials = backend.signIn(loginEmail);
  backend.control({ tokenSeconds: 3600 });
  const store = legacy_createStore(combineReducers({ auth: authReducer }));
  const restore = async () => {
    await null;
    store.dispatch(updateAuthCredentialsAction(credentials));
    store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
  };

  shown.clear();
  const data = { NotificationReasonId: '7', ObjectId: job.id };
  await showNotification({ title: 'New job', body: '', data });
  const [id = ''] = shown.keys();
  const press = (buttonId: string) =>
    onNotificationActionPress(store as never, restore())({ notification: { id, data }, pressAction: { id: buttonId } });
  return { backend, job, membership, asked, data, press };
}

test('a stale session is renewed, and the job is the substitute’s', async () => {
  const { backend, job, membership, asked, press } = await setUp();
  // Whoever is impatient presses again.
  await Promise.all([press(SUBSTITUTE_ACCEPT_NEW_JOB), press(SUBSTITUTE_ACCEPT_NEW_JOB)]);
  expect(asked).toEqual([
    'http://velmora.test/oauth2/token?',
    'GetMyUserAccess',
    'GetVacancyByIdForSub',
    'AcceptVacancy',
  ]);
  const [assignment] = backend.district.where('Assignment', { vacancyId: job.id });
  expect(assignment.employeeId).toBe(membership.id);
  expect(shown.size).toBe(0);
});

test('a dismissed job is remembered for the membership in its district', async () => {
  const { job, membership, press } = await setUp();
  await press(SUBSTITUTE_DECLINE_NEW_JOB);
  expect(job.interests).toContainEqual(expect.objectContaining({ employeeId: membership.id, isRejected: true }));
  expect(shown.size).toBe(0);
});

type Backend = ReturnType<typeof createBackend>;
test.each([
  [
    'taken by somebody else',
    (backend: Backend, takeJob: string) => backend.control({ takeJob }),
    /no longer available/,
  ],
  [
    'refused',
    (backend: Backend) => backend.control({ fail: { operation: 'AcceptVacancy', text: 'You work that day.' } }),
    /You work that day/,
  ],
  ['out of reach', (backend: Backend) => backend.control({ gone: true }), /offline/],
  [
    'answered with an error page',
    () => {
      global.fetch = async () => new Response('<h1>Bad gateway</h1>', { status: 502 });
    },
    /went wrong/,
  ],
])('a job that is %s is not won, and the person hears of it', async (_, bringTrouble, reason) => {
  const { backend, job, data, press } = await setUp();
  bringTrouble(backend, job.id);
  await press(SUBSTITUTE_ACCEPT_NEW_JOB);
  expect([...shown.values()]).toEqual([
    expect.objectContaining({ title: 'Job not accepted', body: expect.stringMatching(reason), data }),
  ]);
});
