/*
 * Tests the schedule page against a simulated backend, mostly through what the person sees and
 * presses. A typical test prepares the backend's records, opens the page as one employee, turns
 * the calendar to an absence and presses an action, then looks at rows, banners and records.
 * Records changed after the page has opened stand for what others did meanwhile. Some helpers
 * branch on the platform, since calendars and row menus differ. Alert is mocked for all tests and
 * answers at once, so a confirmation never holds up a cancellation.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { format } from 'date-fns';
import { Alert } from 'react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE, EMPLOYEE_SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { userChangedRole } from '#/core/store/userChangedRole';
import { readDate } from '#/core/time/dates';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { type PersonOptions, startAs } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { useSchedule } from './useSchedule';

const schedule = 'GetEmployeeAbsenceSchedule';

// Each stand-in server of a day has the same records.
const { find } = startBackend();
/**
 * These two serve for their ids, dates and types. A test that changes a record takes it from its
 * own backend.
 */
const covered = find.absence(tom);
const denied = find.absence(tom, { isDenied: true });

type Absence = typeof covered;

const isShown = (text: string | RegExp) => screen.queryByText(text) !== null;
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * A row's text ends in the absence's id. The anchor keeps #12 from matching #123.
 */
const textOf = ({ id }: Absence) => new RegExp(`#${id}$`);

const openSchedule = (options?: PersonOptions) => openPageAs(tom, EMPLOYEE_SCHEDULE_ROUTE, undefined, options);

/** Turns the calendar to a day, so that what lies around it is listed. */
function goTo(day: string) {
  // Compares month numbers alone, so both dates must lie in one year. From March to August it is 7
  // - 2 = 5 presses; an earlier month gives a negative number and no press.
  const months = readDate(day).getMonth() - new Date().getMonth();
  if (isIos) press('Show month');
  for (let month = 0; month < months; month++) press('Next month');
  // On iOS turning the month does not choose a day, so the day itself is pressed. Without the word
  // boundary "Sunday, March 1" would also match "Sunday, March 15".
  if (isIos) press(new RegExp(`^${format(readDate(day), 'EEEE, MMMM d')}\\b`));
}

async function findAbsence(absence: Absence) {
  await screen.findByText('My Schedule');
  goTo(absence.details[0].startDate);
  await screen.findByText(textOf(absence));
}

/** Opens the actions of an absence's row. */
function openActions(absence: Absence) {
  // Rows and action buttons are matched by their place, which needs one button for every listed
  // row, in the same order.
  const rows = screen.getAllByText(/#\d+$/).map(({ props }) => props.children as string);
  const place = rows.findIndex((text) => textOf(absence).test(text));
  const actions = screen.getAllByRole('button', { name: isIos ? 'Show actions' : 'More options' });
  fireEvent.press(actions[place] as never);
}

async function cancel(absence: Absence) {
  openActions(absence);
  fireEvent.press(screen.getByText('Cancel'));
}

/** Presses the last answer of each question. */
const ask = jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, answers) => answers?.at(-1)?.onPress?.());

/** Moves an absence of two days, and the work of who covers it, to these. */
function moveAbsence({ district }: ReturnType<typeof startBackend>, dates: readonly string[]) {
  // Takes the employee's first absence of two days that begins after today. It and its vacancy are
  // changed in place, so the callers do this before they open the page.
  const absence = district
    .where('Absence', { employeeId: covered.employeeId })
    .find(({ details }: Absence) => details.length === 2 && details[0].startDate > district.today);
  const [vacancy] = district.where('Vacancy', { absenceId: absence.id });
  for (const { details } of [absence, vacancy]) {
    for (const [index, startDate] of dates.entries()) {
      const day = details[index];
      // Swaps the first ten characters, the date, and keeps the time: 2026-03-20T08:00:00 moved to
      // March 3 is 2026-03-03T08:00:00.
      const move = (time: string) => time.replace(/^.{10}/, startDate);
      Object.assign(day, { startDate, startTimeLocal: move(day.startTimeLocal), endTimeLocal: move(day.endTimeLocal) });
    }
  }
  return { absence, vacancy };
}

test('an absence that has begun is cancelled from today on, and what was worked stays', async () => {
  const backend = startBackend();
  // March 3 is to stay and March 5 to go, so today must lie after the first and not after the
  // second.
  const { absence, vacancy } = moveAbsence(backend, ['2026-03-03', '2026-03-05']);
  // Kept from before the cancellation, to show that the day left over is the same record and not a
  // new one.
  const [{ id: worked }] = vacancy.details;
  // The leave was spent before.
  for (const usage of absence.details[0].reasonUsages) usage.dailyAmount = 20;
  ask.mockClear();
  await openSchedule({ backend });
  await screen.findByText(textOf(absence));
  await cancel(absence);
  await waitFor(() => expect(absence.details).toHaveLength(1));
  expect(vacancy.details).toMatchObject([{ id: worked, startDate: '2026-03-03' }]);
  // The order counts as well as the words, for the mock presses the last answer.
  expect(ask.mock.calls[0]?.[2]?.map(({ text }) => text)).toEqual(['No', 'Yes, from today on']);
  // Once nothing is busy any more the row must still be there, for the day that was worked.
  await waitFor(() => expect(screen.queryByRole('progressbar')).not.toBeOnTheScreen());
  expect(isShown(textOf(absence))).toBe(true);
});

test('a day whose work was verified meanwhile is not said to be cancelled', async () => {
  const backend = startBackend();
  const { absence, vacancy } = moveAbsence(backend, ['2026-03-03', '2026-03-04']);
  const [{ assignmentId }] = backend.district.where('Vacancy', { absenceId: covered.id })[0].details;
  // Both days get the substitute of another absence, so that there is work to verify.
  for (const day of vacancy.details) day.assignmentId = assignmentId;
  const { banners } = await openSchedule({ backend });
  await screen.findByText(textOf(absence));
  // Set after the page has read the absence: the page still offers to cancel both days, while the
  // backend holds the second as verified.
  vacancy.details[1].verifiedAtLocal = backend.district.now();
  await cancel(absence);
  await waitFor(() => expect(banners[0]?.slice(0, 2)).toEqual(['error', expect.stringMatching(/look at it again/)]));
  // Neither day went, not even the one that was not verified.
  expect(absence.details).toHaveLength(2);
});

test('an absence that a substitute has accepted meanwhile is cancelled only once the employee knows of it', async () => {
  const backend = startBackend();
  const { district } = backend;
  const [vacancy] = district.where('Vacancy', { absenceId: covered.id });
  const { assignmentId } = vacancy.details[0];
  const assign = (id: string | null) => {
    for (const day of vacancy.details) day.assignmentId = id;
  };
  // The page first reads the absence as one that nobody covers.
  assign(null);
  const { banners } = await openSchedule({ backend });
  await findAbsence(covered);
  // The mock is shared, and calls from before would count against the check that nothing was
  // asked.
  ask.mockClear();
  assign(assignmentId);
  await cancel(covered);
  await waitFor(() => expect(banners[0]?.slice(0, 2)).toEqual(['error', expect.stringMatching(/look at it again/)]));
  // The first press brings the banner in place of the question. The list then shows the
  // substitute, and the second press asks with the substitute's assignment named.
  expect(ask).not.toHaveBeenCalled();
  await screen.findByText(/^Substitute: /);
  await cancel(covered);
  await waitFor(() => expect(isShown(textOf(covered))).toBe(false));
  expect(ask.mock.lastCall?.[1]).toMatch(/^The assignment filled by .* will be cancelled/);
});

test('a substitute who has given the work back meanwhile holds up no cancellation', async () => {
  const backend = startBackend();
  const { banners } = await openSchedule({ backend });
  await findAbsence(covered);
  // The other way round: the page still shows a substitute whom the backend no longer has. Nobody
  // would lose work by it, so the first press is enough.
  for (const day of backend.district.where('Vacancy', { absenceId: covered.id })[0].details) day.assignmentId = null;
  await cancel(covered);
  await waitFor(() => expect(isShown(textOf(covered))).toBe(false));
  expect(banners).toEqual([]);
});

test('a day that nobody covers is named beside the substitute of the others', async () => {
  const backend = startBackend();
  const { vacancy } = moveAbsence(backend, ['2026-03-04', '2026-03-05']);
  const [{ assignmentId }] = backend.district.where('Vacancy', { absenceId: covered.id })[0].details;
  vacancy.details[0].assignmentId = assignmentId;
  vacancy.details[1].assignmentId = null;
  await openSchedule({ backend });
  // Anchored at both ends, so that March 4, which is covered, cannot stand among the open days.
  await screen.findByText(/^Substitute: \w+ \w+ • Unfilled: March 5, 2026$/);
});

test('a refused cancellation says why and keeps the absence; the next one takes it away for good', async () => {
  const { backend, banners, askedFor } = await openSchedule();
  await findAbsence(covered);
  expect(isShown(/^Substitute: \w+/)).toBe(true);
  // Without isLasting the failure holds for one call, and the second cancellation gets through.
  backend.control({ fail: { operation: 'DeleteAbsence', text: 'The day is locked.' } });
  await cancel(covered);
  await waitFor(() => expect(banners).toEqual([['error', 'The day is locked.', '']]));
  expect(isShown(textOf(covered))).toBe(true);

  // The second try waits until the first is over and the row is no longer busy.
  await waitFor(() => expect(screen.queryByRole('progressbar')).not.toBeOnTheScreen());
  // The list can't be read again, and must not deny what was done.
  backend.control({ fail: { operation: schedule, isLasting: true } });
  await cancel(covered);
  await waitFor(() => expect(isShown(textOf(covered))).toBe(false));
  // Both tries send the same variables: the refusal does not make the page ignore warnings.
  expect(askedFor('DeleteAbsence')).toEqual(Array(2).fill({ absenceId: covered.id, ignoreWarnings: false }));
});

test('an absence is cancelled although the answer gets lost', async () => {
  const { backend, banners } = await openSchedule();
  await findAbsence(covered);
  // Unlike a failure, a lost answer leaves the absence deleted in the backend. The page has to
  // find that out by itself, and the row must go without an error.
  backend.control({ lose: { operation: 'DeleteAbsence' } });
  await cancel(covered);
  await waitFor(() => expect(isShown(textOf(covered))).toBe(false));
  expect(banners).toEqual([]);
});

test('where nobody can tell whether an absence is cancelled, the list asks until somebody can', async () => {
  const { backend, banners } = await openSchedule();
  await findAbsence(covered);
  backend.control({ lose: { operation: 'DeleteAbsence' } });
  // With the schedule's answers lost as well, the page cannot check whether the deletion took
  // place, and the banner says no more than "may have been".
  backend.control({ lose: { operation: schedule, isLasting: true } });
  await cancel(covered);
  await waitFor(() => expect(banners[0]?.[1]).toBe('This absence may have been cancelled'));
  // By itself the list would ask again, too.
  const retry = await screen.findByText('Try again');
  backend.control({ lose: null });
  fireEvent.press(retry);
  await waitFor(() => expect(isShown(textOf(covered))).toBe(false));
});

test('a denied absence can be hidden', async () => {
  const { backend, banners } = await openSchedule();
  await findAbsence(denied);
  expect(isShown('Denied')).toBe(true);
  backend.control({ fail: { operation: 'HideAbsence', text: 'Not now.' } });
  openActions(denied);
  // A denied absence offers Hide in place of Cancel.
  expect(isShown('Cancel')).toBe(false);
  fireEvent.press(screen.getByText('Hide'));
  await waitFor(() => expect(banners).toEqual([['error', 'Not now.', '']]));
  await waitFor(() => expect(screen.queryByRole('progressbar')).not.toBeOnTheScreen());
  openActions(denied);
  fireEvent.press(screen.getByText('Hide'));
  await waitFor(() => expect(isShown(textOf(denied))).toBe(false));
});

test('an absence opens in its form', async () => {
  const { route, store } = await openSchedule();
  await findAbsence(covered);
  fireEvent.press(screen.getByText(textOf(covered)));
  await waitFor(() => expect(route()).toMatch(ABSENCE_CREATE_EDIT_FORM_ROUTE));
  await screen.findByText('Edit Absence');
  // Ends what the form has begun.
  act(() => void store.dispatch(userChangedRole()));
});

test('a schedule that could not be loaded is no empty one', async () => {
  const { backend } = await openSchedule({ control: { fail: { operation: schedule, isLasting: true } } });
  await screen.findByText('Try again');
  // The text for an empty list would tell the person that there are no absences, which nobody
  // knows yet.
  expect(isShown('No absences found')).toBe(false);
  backend.control({ fail: null });
  if (isIos) {
    // The answer for a month of the next school year tells nothing of this week.
    press('Show month');
    // Eight months on from March is November, past June 30, where the school year ends.
    for (let month = 0; month < 8; month++) press('Next month');
    // Lets pending promises settle, so that the retry is looked for after the answer for that
    // month.
    await act(async () => {});
  }
  fireEvent.press(await screen.findByText('Try again'));
  // On iOS the list is still at this week, which has no absence; on Android it shows the month, in
  // which the covered one lies.
  await (isIos ? screen.findByText('No absences found') : screen.findByText(textOf(covered)));
});

test('an absence of the next school year is found, too', async () => {
  const backend = startBackend();
  const moved = backend.find.absence(tom);
  for (const day of moved.details) {
    day.startDate = '2026-08-31';
    day.startTimeLocal = day.startTimeLocal.replace(/^.{10}/, day.startDate);
  }
  const { askedFor } = await openSchedule({ backend });
  await findAbsence(moved);
  const asked = askedFor(schedule).map(({ fromDate, toDate }) => `${fromDate} ${toDate}`);
  // iOS asks for the whole school year, then for the six weeks around August, from Sunday, July 26
  // to Saturday, September 5. Android asks month by month. Other requests may stand among these.
  if (isIos) expect(asked).toEqual(expect.arrayContaining(['2025-07-01 2026-06-30', '2026-07-26 2026-09-05']));
  else expect(asked).toEqual(expect.arrayContaining(['2026-03-01 2026-03-31', '2026-08-01 2026-08-31']));
});

test('the calendar’s days are prepared once for each answer, not for each choice of a day', async () => {
  const { result } = renderHookOn(await startAs(tom), useSchedule);
  await waitFor(() => expect(result.current.data).toBeTruthy());
  // Lets what is still under way finish first, as a further answer may rightly bring a new map.
  await act(async () => {});
  const { absencesByDate, today } = result.current;
  // The first eight characters are the year and month with their dashes, so 2026-03-04 becomes
  // 2026-03-28, a day of the same month.
  act(() => result.current.setSelectedDay(`${today.slice(0, 8)}28`));
  // Compares by identity: an equal copy would count as a change for the calendar's
  // useDeferredValue, and the marks would be made again.
  expect(result.current.absencesByDate).toBe(absencesByDate);
});

const { AbsVacSave, AbsVacView } = PermissionEnum;
// A new absence takes both the permission to save and a schedule; the second and third case lack
// one of them.
test.each([
  ['may save absences and has a schedule', [AbsVacView, AbsVacSave], 'NORMAL', true],
  ['may only look at them', [AbsVacView], 'NORMAL', false],
  ['works without a schedule', [AbsVacView, AbsVacSave], 'FLEXIBLE_NO_SCHEDULE', false],
])('who %s finds the way to a new one, or none', async (_, permissions, positionScheduleMode, isPossible) => {
  const backend = startBackend();
  // Changes all positions, so that none with another mode is left to decide the matter.
  for (const id of backend.find.member(tom).positionIds) {
    Object.assign(backend.district.get('Position', id), { positionScheduleMode });
  }
  await openSchedule({ backend, permissions });
  // Waits for a row, since on a page still loading the button could be absent for another reason.
  await findAbsence(covered);
  expect(screen.queryByRole('button', { name: 'Create Absence' }) !== null).toBe(isPossible);
  // None of them may delete one.
  expect(screen.queryByRole('button', { name: isIos ? 'Show actions' : 'More options' })).not.toBeOnTheScreen();
});
