/*
 * Tests the inbox through the running app against a simulated backend. Most tests fill a person's
 * inbox with `tell`, open the list, press rows by their text, and then look at the route, the
 * store, the requests sent or the records of the backend. Troubles are set with `control`, either
 * before the first load or once the list stands.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList, StyleSheet } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { dispatch, goBack, navigate } from '#/core/routes/navigationRef';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS,
  NOTIFICATIONS_LIST_ROUTE,
  NOTIFICATIONS_ROUTE_ADMIN,
  NOTIFICATIONS_ROUTE_EMPLOYEE,
  NOTIFICATIONS_ROUTE_SUB,
} from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/person';
import { selectOrgUserAction } from '#/core/store/actions';
import { openAppAs } from '#testing/openAppAs';
import { openPageAs } from '#testing/openPageAs';
import { alice, grace, sara } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';
import { notify } from '../../../../backend/rules/notify';

/** A person's inbox holds only these notifications, the last one on top. */
function tell(email: string, ...messages: { text: string; role?: string; about?: object; viewed?: boolean }[]) {
  const backend = startBackend();
  const { district, find } = backend;
  // The person may already have notifications in a new backend, and these would stand among the
  // rows.
  for (const { id } of district.where('InAppNotification', { userId: find.user(email).id })) {
    district.remove('InAppNotification', id);
  }
  messages.forEach(({ text, role = 'REPLACEMENT_EMPLOYEE', about, viewed = false }, index) => {
    const message = notify(district, find.member(email), role, text, about ?? { id: String(index) });
    // Each message is a minute older than the one after it: of three, the first is 3 minutes old
    // and the last 1 minute.
    const createdUtc = new Date(Date.now() - 60_000 * (messages.length - index)).toISOString();
    // Written onto the record that notify returned, as notify takes neither a time nor a viewed
    // flag.
    Object.assign(message, { viewed, createdUtc });
  });
  return backend;
}

const assignmentOf = ({ find }: Backend, email: string) => find.assignment(email);
const openList = (
  email: string,
  page: typeof NOTIFICATIONS_ROUTE_SUB | typeof NOTIFICATIONS_ROUTE_ADMIN,
  options: object,
) => openPageAs(email, page, undefined, options);
const press = (text: string) => fireEvent.press(screen.getByText(text));
const pressMarkAll = () => {
  // Android keeps the command in the menu of its header, which has to be opened first. On iOS the
  // button is there at once.
  if (!isIos) fireEvent.press(screen.getByRole('button', { name: 'More options' }));
  press('Mark all as read');
};

test('a notification of another role opens in that role, and leads back to the list', async () => {
  // `tell` starts a backend of its own, so the assignment has to be fetched from another one
  // beforehand.
  const assignment = assignmentOf(startBackend(), grace);
  const backend = tell(grace, { text: 'You have an assignment.', about: assignment });
  const { route, store } = await openAppAs(grace, { backend, role: UserInterfaceType.EMPLOYEE_TYPE });
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  act(() => navigate(NOTIFICATIONS_ROUTE_EMPLOYEE, { screen: NOTIFICATIONS_LIST_ROUTE }));
  fireEvent.press(await screen.findByText('You have an assignment.'));
  await waitFor(() => expect(route()?.name).toBe(NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS));
  // The message has the default role REPLACEMENT_EMPLOYEE, which stands for SUBSTITUTE_TYPE, so
  // the press has switched the app away from the employee's interface.
  expect(store.getState().user.interfaceType).toBe('SUBSTITUTE_TYPE');
  expect(route()?.params).toMatchObject({ assignmentId: assignment.id });
  act(goBack);
  // The only message is read by now, and the list shows the unread ones.
  await screen.findByText('No notifications');
});

test.each([
  ['is refused', { fail: { operation: 'MarkSingleNotificationViewed' } }],
  ['isn’t answered soon', { delay: 2000 }],
])('a notification opens also when the mark %s', async (_, trouble) => {
  const backend = tell(sara, { text: 'You have an assignment.', about: assignmentOf(startBackend(), sara) });
  // This route() gives the name itself, while the one from openAppAs gives an object with name and
  // params.
  const { route } = await openList(sara, NOTIFICATIONS_ROUTE_SUB, { backend });
  await screen.findByText('You have an assignment.');
  // Set only now, so that the list itself loads without trouble.
  backend.control(trouble);
  press('You have an assignment.');
  // The press waits 1000 ms at most for the mark, and the delayed answer takes 2000. With a limit
  // of 1800 the test fails if the page waits for the answer.
  await waitFor(() => expect(route()).toBe(NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS), { timeout: 1800 });
  // Nothing goes on into the next test.
  await screen.findByText('notes', { exact: false }, { timeout: 6000 });
});

test('what was pressed pales and leaves, stands among the read ones, and stays when the server refused', async () => {
  const backend = tell(sara, { text: 'Old', viewed: true }, { text: 'Refused' }, { text: 'New' });
  const { askedFor } = await openList(sara, NOTIFICATIONS_ROUTE_SUB, { backend });
  // The style is an array with conditional parts, so it is flattened before its opacity can be
  // read.
  const isPale = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).opacity === 0.5;
  await screen.findByText('New');
  expect(screen.queryByText('Old')).not.toBeOnTheScreen();
  press('New');
  // Looked at without waiting: the row has to pale with the press itself, not with the answer.
  expect(isPale('New')).toBe(true);
  // Not for the second tap of two.
  press('Refused');
  await waitFor(() => expect(screen.queryByText('New')).not.toBeOnTheScreen());
  // Two presses, one request: isBusy in useNotifications turns the second away.
  expect(askedFor('MarkSingleNotificationViewed')).toHaveLength(1);

  backend.control({ fail: { operation: 'MarkSingleNotificationViewed', isLasting: true } });
  // The row of "New" may leave before its press has wholly ended, and until then other presses are
  // ignored. So this one is repeated until a second request has gone out.
  await waitFor(() => {
    press('Refused');
    expect(askedFor('MarkSingleNotificationViewed')).toHaveLength(2);
  });
  // The press has ended without a mark, so the optimistic value gives way to `viewed`, which is
  // still false.
  await waitFor(() => expect(isPale('Refused')).toBe(false));

  press('Previously read notifications');
  await screen.findByText('Old');
  // "New" was read only in this test, and has to stand beside what was read before.
  screen.getByText('New');
  press('Unread notifications');
  await waitFor(() => expect(screen.queryByText('Old')).not.toBeOnTheScreen());
});

test('what an administrator may not see hides nothing else, and can still be marked as read', async () => {
  const role = 'ADMINISTRATOR';
  // As many as one page holds, and all newer than "Welcome". The first page thus has nothing to
  // show, and the list must load the second by itself.
  const hidden = Array.from({ length: 100 }, (_, id) => ({ text: 'Tom is absent.', role, about: { id: `${id}` } }));
  const backend = tell(alice, { text: 'Welcome', role, about: { id: '1', vacancyId: '1' } }, ...hidden);
  const { find, district } = backend;
  // Without AbsVacView the absences are filtered out on the phone, though the server sends them.
  await openList(alice, NOTIFICATIONS_ROUTE_ADMIN, { backend, permissions: ['ADMIN_VIEW'] });
  await screen.findByText('Welcome');
  expect(screen.queryByText('Tom is absent.')).not.toBeOnTheScreen();
  pressMarkAll();
  // Covers the hidden ones as well: the ids to mark come from all that was loaded, not from the
  // visible rows.
  await waitFor(() =>
    expect(district.where('InAppNotification', { userId: find.user(alice).id, viewed: false })).toEqual([]),
  );
});

test('an administrator sees the notifications of the organisation in which they work', async () => {
  const role = 'ADMINISTRATOR';
  const backend = tell(grace, { text: 'Here', role }, { text: 'There', role });
  const { district, find } = backend;
  const [here, there] = district.all('Organization');
  // Relies on the records coming back in the order in which `tell` added them.
  const [first, second] = district.where('InAppNotification', { userId: find.user(grace).id });
  Object.assign(first, { orgId: here.id });
  Object.assign(second, { orgId: there.id });
  const { store } = await openList(grace, NOTIFICATIONS_ROUTE_ADMIN, { backend, organisation: here.name });
  await screen.findByText('Here');
  expect(screen.queryByText('There')).not.toBeOnTheScreen();
  const other = store.getState().user.user?.orgUsers?.find((one) => one?.orgId === there.id);
  act(() => void store.dispatch(selectOrgUserAction(other as OrgUser)));
  // No waiting here: the new key has to remove the rows of the former organisation at once, not
  // when the next answer arrives.
  expect(screen.queryByText('Here')).not.toBeOnTheScreen();
  await screen.findByText('There');
});

test('the list grows by a hundred at its end, and begins anew when one comes back', async () => {
  const backend = tell(sara, ...Array.from({ length: 150 }, (_, index) => ({ text: `Message ${index}` })));
  const { askedFor } = await openList(sara, NOTIFICATIONS_ROUTE_SUB, { backend });
  await screen.findByText('Message 149');
  // Nothing really scrolls in a test, so the event is sent by hand.
  fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
  // The list grows by a larger limit from offset 0, not by a second page at offset 100. One answer
  // therefore holds all rows.
  await waitFor(() => expect(askedFor('GetNotifications').at(-1)).toMatchObject({ limit: 200, offset: 0 }));
  // The rows already loaded stay in place through the larger question.
  screen.getByText('Message 149');
  press('Message 149');
  // Reading the list again after a mark keeps its grown length.
  await waitFor(() => expect(askedFor('GetNotifications').at(-1)).toMatchObject({ limit: 200 }));
  // Leaving the list fires its blur listener, which sets the distance back to 1, and so the limit
  // to 100.
  act(() => dispatch({ type: 'NAVIGATE', payload: { name: NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS, params: {} } }));
  act(goBack);
  await waitFor(() => expect(askedFor('GetNotifications').at(-1)).toMatchObject({ limit: 100 }));
});

test('a list that can’t be loaded says so instead of being empty, and comes with another try', async () => {
  const backend = tell(sara, { text: 'New' });
  // The failure is there from the first load. It isn't marked as lasting, so the second try gets
  // through.
  await openList(sara, NOTIFICATIONS_ROUTE_SUB, { backend, control: { fail: { operation: 'GetNotifications' } } });
  fireEvent.press(await screen.findByText('Try again'));
  await screen.findByText('New');
});

test('an absence of an employee opens the form', async () => {
  const backend = tell(grace, { text: 'Your absence was saved.', role: 'EMPLOYEE', about: { id: '5' } });
  const { route, store } = await openAppAs(grace, { backend, role: UserInterfaceType.EMPLOYEE_TYPE });
  await waitFor(() => expect(store.getState().user.user).toBeTruthy());
  act(() => navigate(NOTIFICATIONS_ROUTE_EMPLOYEE, { screen: NOTIFICATIONS_LIST_ROUTE }));
  fireEvent.press(await screen.findByText('Your absence was saved.'));
  // The form may lie nested somewhere in the params of the route, so its name is sought in the
  // whole text.
  await waitFor(() => expect(JSON.stringify(route())).toContain(ABSENCE_CREATE_EDIT_FORM_ROUTE));
});

test('a server without an inbox has no notifications', async () => {
  const backend = startBackend();
  // Taken before the replacement below, which would otherwise call itself without end for the
  // other requests.
  const { fetch } = backend;
  backend.fetch = async (address, init) =>
    String(init?.body).includes('GetNotifications')
      ? Response.json({ data: { inAppNotification: null } })
      : fetch(address, init);
  await openList(sara, NOTIFICATIONS_ROUTE_SUB, { backend });
  // With null there is no answer to page through, which counts as the last page. The list is then
  // empty and not forever loading.
  await screen.findByText('No notifications');
});
