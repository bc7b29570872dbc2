/*
 * Opens the check-in page as an administrator against a simulated backend and watches both the
 * screen and the questions that reach the server. The tests steer typing, filters, the clock and
 * the app's state, and then compare the list of questions asked so far. Since that list only
 * grows, an expected array also proves that nothing was asked in between.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { ADMIN_EMPLOYEE_CHECK_IN_ROUTE } from '#/core/routes/routeNames';
import { pressBack } from '#/device/backButton/index.web';
import { setDate } from '#testing/clock';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { AdminEmployeeCheckInListActions } from './adminEmployeeCheckInList';

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * iOS has a back button on the page; elsewhere the device's own back is simulated, which needs act
 * because it isn't a fired event.
 */
const goBack = () => (isIos ? press('Back') : act(() => pressBack()));

/**
 * Waits for a row, so that the first question has been answered before a test goes on.
 */
async function openList() {
  const phone = await openPageAs(alice, ADMIN_EMPLOYEE_CHECK_IN_ROUTE);
  await screen.findByText('Adams, Clara');
  return { ...phone, questions: () => phone.askedFor('GetPagedCheckInReport') };
}

test('a search is asked when the typing pauses, and schools count only once they are applied', async () => {
  const { backend, questions } = await openList();
  // Three changes without a pause lead to one question, for 'ada'; 'a' and 'ad' are never sent.
  for (const text of ['a', 'ad', 'ada']) fireEvent.changeText(screen.getByPlaceholderText('Search'), text);
  await waitFor(() => expect(questions().map(({ nameSearchText }) => nameSearchText)).toEqual(['', 'ada']));

  const [school, other] = backend.district.all('Location');
  press(/^Filter/);
  press(/^Locations/);
  fireEvent.press(await screen.findByRole('checkbox', { name: school.name }));
  fireEvent.press(screen.getByRole('checkbox', { name: other.name }));
  // The first step back leads from the picker to the filters and keeps the two choices; the second
  // leaves the filters without applying and drops them.
  goBack();
  screen.getByText('2 selected');
  goBack();
  await screen.findByText('No filters applied');
  // The list comes back with an empty search, and no question so far has named a school.
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ nameSearchText: '' }));
  expect(questions().some(({ locationIds }) => locationIds)).toBe(false);

  press(/^Filter/);
  press(/^Locations/);
  fireEvent.press(await screen.findByRole('checkbox', { name: other.name }));
  goBack();
  fireEvent(screen.getByLabelText('Present'), 'valueChange', false);
  press('Apply');
  await screen.findByText('2 filters applied');
  // Only the second school is sent: the choices dropped earlier have not come back. School and
  // presence make the two filters counted above.
  await waitFor(() =>
    expect(questions().at(-1)).toMatchObject({ locationIds: [Number(other.id)], present: false, offset: 0 }),
  );
});

test('the people of one day never stand under another, also while somebody types', async () => {
  const { backend, store } = await openList();
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'b');
  screen.getByText('Adams, Clara');
  // The delay holds back the answer for the new day, so the next check sees the time in between,
  // when the old rows must already be gone.
  backend.control({ delay: 100 });
  act(() => void store.dispatch(AdminEmployeeCheckInListActions.updateDate('2026-03-03')));
  expect(screen.queryByText('Adams, Clara')).not.toBeOnTheScreen();
  fireEvent.changeText(screen.getByPlaceholderText('Search'), '');
  await screen.findByText('Adams, Clara');
});

test('after a visit to another app all pages are read again, not only the last', async () => {
  const { changeAppState, questions, store } = await openList();
  act(() => void store.dispatch(AdminEmployeeCheckInListActions.requestMore()));
  await waitFor(() => expect(questions()).toHaveLength(2));
  // Both pages must have arrived before the app leaves, or the questions that follow could not be
  // told from the first ones.
  await waitFor(() => expect(screen.queryByTestId('loading_indicator')).not.toBeOnTheScreen());
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  // One page more moves the offset by 100; on return both offsets are asked again, in order.
  await waitFor(() => expect(questions().map(({ offset }) => offset)).toEqual([0, 100, 0, 100]));
});

test('today’s list is tomorrow’s on the next morning', async () => {
  const { changeAppState, questions } = await openList();
  setDate(new Date('2026-03-05T07:00:00'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(questions().map(({ date }) => date)).toEqual(['2026-03-04', '2026-03-05']));
});

test('somebody’s page names its day and is read again, and the next day begins at the list', async () => {
  const { backend, changeAppState } = await openList();
  const [adams] = backend.district.where('OrgUser', { lastName: 'Adams', firstName: 'Clara' });
  // Added after the list was read, so the time can appear on the person's page only if the record
  // is asked for again.
  backend.district.add('TimeSheetEntry', {
    employeeId: adams.id,
    positionId: adams.positionIds[0],
    startDate: '2026-03-04',
    start: '2026-03-04T05:35:00',
    breaks: [],
  });
  press(/^Adams, Clara/);
  screen.getByText('Wed, Mar 4');
  await screen.findByText('5:35 AM');
  setDate(new Date('2026-03-06T07:00:00'));
  act(() => changeAppState('active'));
  // The new day closes the person's page by itself; nobody presses back.
  await screen.findByText('2026-03-06');
});

test('a server without a report has no records', async () => {
  const backend = startBackend();
  // The original is taken out before it is replaced: the new function passes the other requests on
  // to it and would otherwise call itself.
  const { fetch } = backend;
  backend.fetch = async (address, init) =>
    String(init?.body).includes('GetPagedCheckInReport')
      ? Response.json({ data: { checkInReport: null } })
      : fetch(address, init);
  await openPageAs(alice, ADMIN_EMPLOYEE_CHECK_IN_ROUTE, undefined, { backend });
  await screen.findByText('No records');
});
