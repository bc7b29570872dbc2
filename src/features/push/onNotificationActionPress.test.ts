/*
 * Presses the two notification buttons against a simulated backend, then checks the requests made,
 * the records kept and the notifications left. `setUp` makes a fresh backend, store, job and
 * notification, and its `press` runs the handler as if the press had started the app, with the
 * session restored while it waits. The cases go from plain success through answers lost on the way
 * to refusals and outages.
 */
import { updateAuthCredentialsAction, updateAuthRefreshTokenAction } from '#/core/store/actions';
import { showNotification } from '#/device/notifications';
import { shown } from '#/device/notifications/index.web';
import { sara } from '#testing/people';
import { staleSession } from '#testing/staleSession';
import { type Backend, startBackend, startPhone } from '#testing/startPhone';
import { PUSH_NOTIFICATION_ACTIONS_IDS } from './channels';
import { onNotificationActionPress } from './onNotificationActionPress';

const { SUBSTITUTE_ACCEPT_NEW_JOB, SUBSTITUTE_DECLINE_NEW_JOB } = PUSH_NOTIFICATION_ACTIONS_IDS;
const organisation = 'Birchwood Community Schools';

/** The phone of a substitute in two districts, with the notification of a job in the second. A press starts the app. */
async function setUp() {
  const backend = startBackend();
  const job = backend.find.openJob(sara, { organisation });
  const membership = backend.find.member(sara, organisation);
  const { credentials } = staleSession(backend, sara);
  const { store, asked } = startPhone({ backend });
  // Fills in the session a moment after the handler has started, so a handler that did not wait
  // for it would find no credentials.
  const restore = async () => {
    await null;
    store.dispatch(updateAuthCredentialsAction(credentials));
    store.dispatch(updateAuthRefreshTokenAction(credentials.refresh_token));
  };

  shown.clear();
  const data = { NotificationReasonId: '7', ObjectId: job.id };
  await showNotification({ title: 'New job', body: '', data });
  // The area was emptied just before, so the first key is the id of the notification shown above.
  const [id = ''] = shown.keys();
  const press = (buttonId: string) =>
    onNotificationActionPress(store, restore())({ notification: { id, data }, pressAction: { id: buttonId } });
  return { backend, job, membership, asked, data, press };
}

test('a stale session is renewed, and the job is the substitute’s, who reads for which days', async () => {
  const { backend, job, membership, asked, press } = await setUp();
  // Whoever is impatient presses again.
  await Promise.all([press(SUBSTITUTE_ACCEPT_NEW_JOB), press(SUBSTITUTE_ACCEPT_NEW_JOB)]);
  // Each request appears once, because the second press finds the id in `underWay` and returns.
  // The token comes first as the session is stale; the last request supplies the days for the
  // text.
  expect(asked.map(({ operationName }) => operationName)).toEqual([
    '/oauth2/token',
    'GetMyUserAccess',
    'GetVacancyByIdForSub',
    'AcceptVacancy',
    'GetSpecificAssignment',
  ]);
  const [assignment] = backend.district.where('Assignment', { vacancyId: job.id });
  expect(assignment.employeeId).toBe(membership.id);
  // For an assignment with id 12 this fits a text that begins '#C12 Your days: Monday, Mar 3, 8:05
  // AM - '.
  const body = expect.stringMatching(`^#C${assignment.id} Your days: \\w+, Mar \\d+, \\d+:\\d\\d AM - `);
  expect([...shown.values()]).toEqual([expect.objectContaining({ title: 'It’s all yours!', body })]);
});

test('a dismissed job is remembered for the membership in its district', async () => {
  const { job, membership, press } = await setUp();
  await press(SUBSTITUTE_DECLINE_NEW_JOB);
  // The person belongs to two districts, so the id shows that the membership was picked by the
  // job's organisation.
  expect(job.interests).toContainEqual(expect.objectContaining({ employeeId: membership.id, isRejected: true }));
  expect(shown.size).toBe(0);
});

test.each([
  ['an accept', SUBSTITUTE_ACCEPT_NEW_JOB, 'AcceptVacancy', 'This job may be yours', ['It’s all yours!']],
  ['a dismissal', SUBSTITUTE_DECLINE_NEW_JOB, 'DismissVacancy', 'This job may have been dismissed', []],
])('%s that was carried out but not answered is no failed one', async (_, buttonId, mutation, doubt, done) => {
  // While the backend can still be reached, a second look settles what happened; once it is gone,
  // the doubt itself must be told.
  for (const isGoneThen of [false, true]) {
    const { backend, press } = await setUp();
    const reach = global.fetch;
    global.fetch = async (address, init) => {
      // The request reaches the backend before its answer is thrown away, so the mutation is
      // carried out though the phone sees a network error.
      const answer = await reach(address, init);
      if (!String(init?.body).includes(`mutation ${mutation}`)) return answer;
      backend.control({ gone: isGoneThen });
      throw new TypeError('Network request failed');
    };
    await press(buttonId);
    // A confirmed dismissal leaves the area empty, while a confirmed accept announces the job.
    expect([...shown.values()].map(({ title }) => title)).toEqual(isGoneThen ? [doubt] : done);
  }
});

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
  [
    'wished after the session has ended',
    () => {
      // Just the token request is refused. The session is stale, so the accept fails before any
      // job is asked for.
      const reach = global.fetch;
      global.fetch = async (address, init) =>
        String(address).includes('/oauth2/token')
          ? Response.json({ error: 'invalid_grant', error_description: 'Revoked' }, { status: 400 })
          : reach(address, init);
    },
    /Please sign in again/,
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
  // Trouble starts after `setUp`, when the job and its notification already exist.
  bringTrouble(backend, job.id);
  await press(SUBSTITUTE_ACCEPT_NEW_JOB);
  // Exactly one notification is left: the offer is removed, and the failure carries the same data,
  // so it still points to the job.
  expect([...shown.values()]).toEqual([
    expect.objectContaining({ title: 'Job not accepted', body: expect.stringMatching(reason), data }),
  ]);
});
