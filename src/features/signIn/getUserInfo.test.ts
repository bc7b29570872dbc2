/*
 * Runs whole password sign-ins against a real store and a replaced fetch, then looks at the state,
 * the actions and the last navigation reset. The signIn helper starts the app, dispatches the
 * login and waits until the form's submission has ended; opened then digs the innermost screen out
 * of the recorded reset. The cases cover which role and organisation are chosen, what the form
 * says on failure, and what an earlier session may leave behind.
 */
import { waitFor } from '@testing-library/react-native';
import { assignmentWebLink } from '#/core/constants/app';
import { dispatch } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE, MAIN_ROUTE, SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS } from '#/core/routes/routeNames';
import type { OrgUser, UserProfile } from '#/core/session/person';
import { keyValueStore } from '#/device/keyValueStore';
import { type PhoneOptions, startPhone } from '#testing/startPhone';
import { loginWithPasswordAction } from './actions';
import { LOGIN_EMAIL_FORM_NAME } from './signInForms';

// With isReady false, latestLink has no current route to read and falls back to the link given to
// signIn. The mocked dispatch records the reset for opened.
jest.mock('#/core/routes/navigationRef', () => ({
  dispatch: jest.fn(),
  navigate: jest.fn(),
  navigationRef: { isReady: () => false, getRootState: () => undefined },
}));

const tokens = { access_token: 'access', refresh_token: 'refresh' };
const admin = { isAdmin: true };
const employee = { isEmployee: true };
const substitute = { isReplacementEmployee: true };
/**
 * Ids follow the position: the first organisation user gets id '0' and externalId 'E0', the second
 * '1' and 'E1'. The expected selections below rest on this.
 */
const person = (...orgUsers: object[]) => ({
  data: {
    userAccess: {
      me: {
        id: '7',
        user: { id: '7', orgUsers: orgUsers.map((one, id) => ({ id: String(id), externalId: `E${id}`, ...one })) },
      },
    },
  },
});

/**
 * The kind of value decides how the server behaves: an Error rejects the request, a number is a
 * status with an empty object as body, a string is sent as it stands, and an object is sent as
 * JSON.
 */
type Answer = object | string | number | Error;

/** Signs in where the server gives this answer to who the person is. */
async function signIn(answer: Answer, initialLink?: string, stored?: PhoneOptions['stored']) {
  const { store, actions } = startPhone({ stored });
  // The token request succeeds in every case, so a failing answer strikes only after the
  // credentials are stored.
  global.fetch = async (address) => {
    if (String(address).endsWith('/oauth2/token')) return new Response(JSON.stringify(tokens));
    if (answer instanceof Error) throw answer;
    if (typeof answer === 'number') return new Response('{}', { status: answer });
    return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
  };
  const form = () => store.getState().form[LOGIN_EMAIL_FORM_NAME];
  store.dispatch(loginWithPasswordAction({ username: 'ann@school.test', password: 'secret', initialLink }));
  // The workflow runs up to its first request within the dispatch, so the form is busy already.
  expect(form()).toEqual({ isSubmitting: true });
  await waitFor(() => expect(form()?.isSubmitting).toBe(false));
  return { actions: actions.map(({ type }) => type), error: form()?.error, ...store.getState() };
}

/** The innermost screen of the last reset. */
const opened = () => {
  type Open = { routes: { name: string; state?: Open }[] };
  // Follows the last route of each nested state until one has no state of its own.
  const last = ({ routes }: Open): string | undefined => {
    const route = routes.at(-1);
    return route?.state ? last(route.state) : route?.name;
  };
  return last(jest.mocked(dispatch).mock.lastCall?.[0].payload as Open);
};

const logged = jest.spyOn(console, 'error');
// The reset drops the calls of earlier tests and the silent implementation too, so the latter is
// put back each time.
beforeEach(() => logged.mockReset().mockImplementation(() => {}));

const none = undefined;
const assignment = `${assignmentWebLink}12`;
// After the name come the organisation users, the link, the roles in the expected order, the
// selected id, the externalId and the screen. In 'an administrator of one of two' the
// administrator stands second, so '1' is selected, while externalId stays null because it is set
// only for a sole organisation.
test.each([
  [
    'both roles of the only organisation',
    [{ ...admin, ...employee }],
    none,
    ['ADMIN', 'EMPLOYEE'],
    '0',
    'E0',
    MAIN_ROUTE,
  ],
  ['roles of two organisations', [substitute, employee], none, ['EMPLOYEE', 'SUBSTITUTE'], none, null, MAIN_ROUTE],
  ['an administrator of one of two', [employee, admin], none, ['ADMIN', 'EMPLOYEE'], '1', null, MAIN_ROUTE],
  ['an administrator of two', [admin, admin], none, ['ADMIN'], none, null, ADMIN_SELECT_ORG_USER_ROUTE],
  ['an assignment’s link', [substitute], assignment, ['SUBSTITUTE'], '0', 'E0', SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS],
  ['somebody else’s link', [admin, admin], assignment, ['ADMIN'], none, null, ADMIN_SELECT_ORG_USER_ROUTE],
  ['any other link', [admin, admin], 'https://x.test', ['ADMIN'], none, null, ADMIN_SELECT_ORG_USER_ROUTE],
  ['no organisation', [], none, [], none, null, MAIN_ROUTE],
])('%s', async (_, orgUsers, link, roles, selected, externalId, route) => {
  const { auth, user, error } = await signIn(person(...orgUsers), link);
  // The first role becomes the one in use, whatever the order of the organisations: substitute
  // before employee still gives EMPLOYEE_TYPE. Without roles it is null.
  const types = roles.map((role) => `${role}_TYPE`);
  expect(error).toBeUndefined();
  expect(auth).toEqual({ credentials: { ...tokens, iat: expect.any(Date) }, refreshToken: 'refresh' });
  expect(user).toMatchObject({
    userId: '7',
    interfaceType: types[0] ?? null,
    availableInterfaceTypes: types,
    externalId,
  });
  expect(user.selectedOrgUser?.id).toBe(selected);
  expect(opened()).toBe(route);
});

test('a system administrator chooses an organisation, also where the router was quicker', async () => {
  // Starts with organisation '0' already selected. Two administrator roles must lead to the choice
  // all the same.
  await signIn(person(admin, admin), none, { user: { selectedOrgUser: { id: '0' } as OrgUser } });
  expect(opened()).toBe(ADMIN_SELECT_ORG_USER_ROUTE);
});

test.each<[string, Answer, string]>([
  [
    'is out of reach',
    new TypeError('Network request failed'),
    'Your device is offline. Please reconnect and try again',
  ],
  ['refuses', 500, 'Something went wrong'],
  [
    'answers with errors only',
    { errors: [{ message: 'The account is closed.' }], data: null },
    'The account is closed.',
  ],
  ['gives an error no text', { errors: [{ message: '' }] }, 'Something went wrong'],
  ['is another’s page', '<html>', 'Something went wrong'],
])('the form says so when the server %s', async (_, answer, text) => {
  // Forgets the resets of earlier sign-ins, so the check below speaks of this one alone.
  jest.mocked(dispatch).mockClear();
  const { error } = await signIn(answer);
  expect(error).toBe(text);
  expect(dispatch).not.toHaveBeenCalled();
  expect(JSON.stringify(logged.mock.calls)).toContain('loginWithPasswordSaga');
  expect(JSON.stringify(logged.mock.calls)).not.toMatch(/secret|access"|Bearer/);
});

test('a failed sign-in over an expired session is no session in the role of the person before', async () => {
  // The stored role makes this a sign-in over a session. The workflow first stores 'refresh',
  // getUserInfo takes it away before asking who this is, and the 500 keeps it from being put back.
  const before = { user: { userId: '3', interfaceType: 'ADMIN_TYPE' as const } };
  const { auth } = await signIn(500, undefined, before);
  expect(auth.refreshToken).toBeUndefined();
});

/**
 * The order in which getUserInfo sets up a person with one organisation. Calendar settings are
 * restored right after the first of these, before a role is set.
 */
const setsUp = [
  'SET_USER_ID',
  'UPDATE_USER_INTERFACE_TYPE_ACTION',
  'UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION',
  'SELECT_USER_ORG_ACTION',
  'SELECT_ORG_USER_EXTERNAL_ID_ACTION',
  '@sign-in-forms/ended',
];
const restores = [
  'SET_REMINDER_CALENDAR_VALUE',
  'SET_CALENDAR_ACCESS_GRANTED',
  'SET_AVAILABLE_CALENDARS',
  'SAVE_CALENDAR_EVENTS_IDS',
];
test.each([
  [
    'come back, except what was never stored',
    '{"isCalendarAccessGranted":true,"reminderValue":"none","availableCalendars":[],"savedCalendarEvents":[]}',
    restores,
  ],
  ['are left out when they can’t be read', '{"isCalendarAccessGr', []],
])('the phone’s calendar settings %s', async (_, stored, restored) => {
  await keyValueStore.setItem('DEVICE_SETTINGS', stored);
  const { actions } = await signIn(person(substitute));
  await keyValueStore.removeItem('DEVICE_SETTINGS');
  const [first, ...others] = setsUp;
  // Cuts off what came before the person was known, then compares the whole rest, so an extra or
  // misplaced action fails too.
  expect(actions.slice(actions.indexOf('SET_USER_ID'))).toEqual([first, ...restored, ...others]);
});

test('who signs in over somebody else’s session takes over nothing', async () => {
  // Three ways to count as somebody else: here '3' differs from '7', in halfWay the empty userId
  // makes the nested id '3' count, and in actedAs the ids agree but a set actingUserId outweighs
  // that.
  const before = {
    user: { userId: '3', selectedOrgUser: { id: '30' } as OrgUser, impersonation: { actingUserId: 5 } },
  };
  const halfWay = { user: { ...before.user, userId: '', user: { id: '3' } as UserProfile } };
  // The one who signs in was acted as until the administrator's session ran out.
  const actedAs = { user: { ...before.user, userId: '7', impersonation: { actingUserId: 7 } } };
  for (const session of [before, halfWay, actedAs]) {
    // Two organisations without an administrator select nothing by themselves, so a selection left
    // over from '30' would show.
    const { user, auth } = await signIn(person(employee, substitute), undefined, session);
    expect(user).toMatchObject({ userId: '7', selectedOrgUser: null, impersonation: { actingUserId: null } });
    // The logout in between must not cost the new person their token: forgetAnybodyElse puts it
    // back afterwards.
    expect(auth.refreshToken).toBe('refresh');
  }

  // Same id and nobody acted as, so no logout is dispatched and the organisation chosen before,
  // '30', outlives the sign-in.
  const samePerson = { user: { ...before.user, userId: '7', impersonation: { actingUserId: null } } };
  const again = await signIn(person(employee, substitute), undefined, samePerson);
  expect(again.user.selectedOrgUser).toEqual({ id: '30' });
});

test.each(['7', '3'])(
  'the calendar settings in use when the session of %s ran out stay on the phone',
  async (userId) => {
    // An older value on the phone, to compete with '1hBefore' in the store. For '7' the sign-in
    // goes on with the session and restores nothing; for '3' the settings are restored, and the
    // older 'none' must not win.
    await keyValueStore.setItem('DEVICE_SETTINGS', '{"reminderValue":"none"}');
    const before = {
      user: { userId, interfaceType: 'SUBSTITUTE_TYPE' as const },
      calendar: { reminderValue: '1hBefore' },
    };
    const { calendar } = await signIn(person(substitute), undefined, before);
    await keyValueStore.removeItem('DEVICE_SETTINGS');
    expect(calendar.reminderValue).toBe('1hBefore');
  },
);
