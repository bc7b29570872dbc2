/*
 * Drives the verification pages against a test backend, from the summary of days down to one
 * assignment. Most tests go through openDay, which leaves a single assignment to verify, then
 * press Verify and compare three things: the banners, the requests that were sent and the record
 * in the backend. Trouble such as a refused request, a lost answer or a colleague's change is set
 * up through the backend, before or after the page has opened.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import {
  VERIFY_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { troubleFrom } from '#testing/troubleFrom';

/**
 * The verification pages hang under a different route on each platform.
 */
const VERIFY = isIos ? VERIFY_ADMIN_ROUTE : VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE;

// The list draws more rows by itself.
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The text appears when the list has no row left, so one verification has to be enough to empty
 * it; openDay sees to that.
 */
const isGone = () => screen.findByText('All verified!');

/** By a swipe, or from the menu of the row. */
const openActions = () => press(isIos ? 'Show actions' : 'More options');

/**
 * Taken from the backend's own `control`, so the tables below can't name a trouble that it doesn't
 * accept.
 */
type Trouble = Parameters<ReturnType<typeof startBackend>['control']>[0];

/** Opens the list of a day on which one assignment is still to be verified. */
async function openDay(control?: Trouble) {
  const backend = startBackend();
  const { district, find } = backend;
  const day = find.dayToVerify(alice);
  // Every other assignment that starts on that date is marked as verified, whatever its school.
  // The comparison is by identity, so `day` must be the backend's own record; the tests rely on
  // this again when they read `day` after a request.
  for (const other of district.where('VacancyDetail', { startDate: day.startDate })) {
    if (other !== day) other.verifiedAtLocal = other.endTimeLocal;
  }
  const params = { date: day.startDate, dateLabel: 'The day', locationIds: [], orgId: day.orgId };
  // With `initial: false` React Navigation puts the navigator's first screen below the list, as if
  // one had come from there.
  const phone = await openPageAs(
    alice,
    VERIFY,
    { screen: VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE, params, initial: false },
    { backend, control },
  );
  const { firstName, lastName } = find.substituteOn(day);
  return { ...phone, day, row: `${firstName} ${lastName}` };
}

test('two taps verify a day once, with the share of each accounting code, and it leaves the list', async () => {
  const { backend, askedFor, banners, day, row } = await openDay();
  // The shares are kept without ids, because that is how the request is expected to carry them;
  // the backend's records get an id each.
  const codes = backend.district.where('AccountingCode', { orgId: day.orgId });
  const shares = [0.6, 0.4].map((allocation, index) => ({ allocation, accountingCodeId: codes[index]?.id }));
  day.accountingCodeAllocations = shares.map((share, index) => ({ id: `${day.id}${index}`, ...share }));
  await screen.findByText(row);
  await screen.findByText(/\(Multiple\)/);

  // It also stays away when the list can't be read again.
  troubleFrom(backend, 'VerifyVacancyDetail', { fail: { operation: 'GetVacancyDetails', isLasting: true } });
  openActions();
  // The element is looked up once, so the second press reaches the same button even if the first
  // has already changed the screen.
  const verify = screen.getByText('Verify');
  fireEvent.press(verify);
  fireEvent.press(verify);
  await isGone();
  // Two presses, yet a single request.
  expect(askedFor('VerifyVacancyDetail')).toEqual([
    { vacancyDetail: expect.objectContaining({ accountingCodeAllocations: shares, doVerify: true }) },
  ]);
  expect(banners).toEqual([['success', 'Assignment has been verified', '']]);
});

// The number at the end says how many verifications reach the server: one that it refuses, or none
// when the conversions can't be read beforehand.
test.each<[string, Trouble, string, number]>([
  [
    'is refused',
    { fail: { operation: 'VerifyVacancyDetail', text: 'The month is closed.' } },
    'The month is closed.',
    1,
  ],
  [
    'would be sent without the conversions that its pay depends on',
    { fail: { operation: 'GetOrgConfigVacancyDayConversions', isLasting: true, text: 'Not now.' } },
    'Not now.',
    0,
  ],
])('a verification that %s says so, and the day stays as it was', async (_, trouble, text, sent) => {
  const { askedFor, banners, day, row, route } = await openDay(trouble);
  fireEvent.press(await screen.findByText(row));
  press('Verify');
  await waitFor(() => expect(banners).toEqual([['error', text, '']]));
  expect(askedFor('VerifyVacancyDetail')).toHaveLength(sent);
  // The record in the backend is the proof that nothing was verified, whatever the page shows.
  expect(day.verifiedAtLocal).toBeFalsy();
  expect(route()).toBe(VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE);
});

test('what a colleague has corrected is shown before it is verified, and what doesn’t show is kept', async () => {
  const { askedFor, banners, day, row, backend } = await openDay();
  fireEvent.press(await screen.findByText(row));
  // The page is already open and still shows the old pay. The override is in minutes: 90 of them
  // read as 1.5 hours.
  backend.district.change(day, { payTypeId: 'HOURLY', payDurationOverride: 90 });
  press('Verify');
  await screen.findByText('Pay: 1.5 Hours');
  // The first press sends nothing: it shows the new pay and asks to look again.
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  expect(askedFor('VerifyVacancyDetail')).toEqual([]);
  // The comment isn't something the page shows, so this time the press goes through. The comment
  // must still be there afterwards, not overwritten by what the page had loaded before.
  backend.district.change(day, { verifyComments: 'Came late' });
  press('Verify');
  await isGone();
  expect(day).toMatchObject({ payDurationOverride: 90, verifyComments: 'Came late' });
});

// In both cases the colleague's change comes after the page has loaded, and the press has to find
// it before anything is sent.
test.each<[string, object, string[]]>([
  [
    'has verified already is verified',
    { verifiedAtLocal: '2026-03-04T05:39:00' },
    ['success', 'Assignment has been verified', ''],
  ],
  [
    'has taken from the substitute is not there any more',
    { assignmentId: null },
    ['error', 'This assignment does not exist any more.', ''],
  ],
])('a day that a colleague %s', async (_, change, banner) => {
  const { askedFor, banners, day, row, backend } = await openDay();
  fireEvent.press(await screen.findByText(row));
  backend.district.change(day, change);
  press('Verify');
  await waitFor(() => expect(banners).toEqual([banner]));
  expect(askedFor('VerifyVacancyDetail')).toEqual([]);
  // The colleague's own values remain, among them the time at which they verified the day.
  expect(day).toMatchObject(change);
});

// No answer arrives, yet the outcome is a success and a way back to the list, because the page
// finds out from the server what became of the day.
test('a verification whose answer got lost is looked up', async () => {
  const { banners, row, route } = await openDay({ lose: { operation: 'VerifyVacancyDetail' } });
  fireEvent.press(await screen.findByText(row));
  press('Verify');
  await isGone();
  expect(route()).toBe(VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE);
  expect(banners).toEqual([['success', 'Assignment has been verified', '']]);
});

// An empty list and a failed one both have no rows, so the test makes sure that the failure isn't
// taken for the good news. The second try succeeds, as this failure isn't a lasting one.
test('a list that can’t be loaded doesn’t read as if all were verified', async () => {
  const { row } = await openDay({ fail: { operation: 'GetVacancyDetails', text: 'Out of order.' } });
  await screen.findByText('Out of order.');
  expect(screen.queryByText(/All verified/)).not.toBeOnTheScreen();
  press('Try again');
  await screen.findByText(row);
});

// Holds back the answer for last week until yesterday's is on the screen, then lets it in late.
test('the summary shows the answer for the last choice only', async () => {
  const backend = startBackend();
  const { fetch } = backend;
  const held: (() => void)[] = [];
  // The request itself goes through at once; only its answer waits. The date is the Sunday on
  // which last week began, so no other choice in this test is held.
  backend.fetch = async (...request: Parameters<typeof fetch>) => {
    const answer = await fetch(...request);
    if (String(request[1]?.body).includes('"fromDate":"2026-02-22"')) {
      await new Promise<void>((resolve) => held.push(resolve));
    }
    return answer;
  };
  const { askedFor } = await openPageAs(alice, VERIFY, undefined, { backend });
  await screen.findAllByRole('button', { name: /Verified$/ });

  // The wheel on iOS reports an index, the dialog elsewhere a name, so both are passed. The index
  // counts the presets without those to come: 6 is yesterday and 7 is last week.
  const choose = async (index: number, name: string) => {
    press(/^Date Range/);
    if (isIos)
      fireEvent(await screen.findByLabelText('Date Range'), 'change', {
        nativeEvent: { newIndex: index, newValue: index },
      });
    else fireEvent.press(await screen.findByRole('radio', { name }));
  };
  await choose(7, 'Last week');
  // Makes sure that the first answer is on hold before the second choice is made; otherwise the
  // two might not overlap.
  await waitFor(() => expect(held).toHaveLength(1));
  await choose(6, 'Yesterday');
  await screen.findByRole('button', { name: /^Tue, Mar 3,/ });
  await act(async () => held[0]?.());
  // Yesterday is a single day, so one row means that the late answer changed nothing.
  expect(screen.getAllByRole('button', { name: /Verified$/ }).length).toBe(1);
  // The page opened with the last 30 days: 3 February to 4 March, both included.
  expect(askedFor('GetJointAssignmentCount').map(({ fromDate, toDate }) => [fromDate, toDate])).toEqual([
    ['2026-02-03', '2026-03-04'],
    ['2026-02-22', '2026-02-28'],
    ['2026-03-03', '2026-03-03'],
  ]);
});
