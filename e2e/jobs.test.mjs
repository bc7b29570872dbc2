/*
 * Follows a substitute through the jobs in each look: finding, accepting, dismissing and giving
 * back, with lost answers, a rival who is faster and a job that is already running. The tests act
 * through the page and then look into the backend or the phone's calendar, since the page alone
 * can't show that something was stored once. Each test opens its own phone at a fixed time. The
 * helpers hide what differs between the looks, such as tabs against a menu and a swipe against a
 * button. The last tests measure what can really be seen on a small or barely filled screen.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openPhone, signIn, swipe, until } from './phone.mjs';

const substitute = people.find(({ role }) => role === 'substitute');
/** The middle of a month: the jobs of the next days stand on one page of the calendar. */
const now = () => new Date('2027-03-08T09:00:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
/**
 * A job is known by its hours, as in "8:00 AM - 3:00 PM", which sets its row apart from the other
 * buttons.
 */
const jobs = (page) => button(page, /[AP]M - .*[AP]M/);

/**
 * Escape does in the Android look what the back button does in the other one.
 */
const goBack = (page, look) => (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));

async function openSchedule(page, look) {
  if (look === 'ios') return page.getByRole('tab', { name: 'Schedule' }).click();
  await button(page, 'Menu').last().click();
  await button(page, 'My Schedule').click();
}

async function openJobs(page, look) {
  if (look === 'ios') return page.getByRole('tab', { name: 'Assignments' }).click();
  await button(page, 'Menu').last().click();
  await button(page, 'Assignments').click();
}

/** Whether a row lies open to the eye from its upper edge to the lower one. */
const isWhole = (row) =>
  row.evaluate((element) => {
    // Tries two points, 20 pixels from the left and 2 pixels inside the upper and the lower edge.
    // A point outside the window yields null and one under something else yields a foreign
    // element, and both count as hidden.
    const { left, top, bottom } = element.getBoundingClientRect();
    return [top + 2, bottom - 2].every((y) => element.contains(document.elementFromPoint(left + 20, y)));
  });

/** Opens a job's actions, in the iOS look by a swipe, and presses one. */
async function act(page, look, name, row = jobs(page).first()) {
  // The options button is not inside the row but beside it, so the search starts from the row's
  // parent.
  await (look === 'ios' ? swipe(page, row) : button(row.locator('..'), 'More options').click());
  await page.getByText(name, { exact: true }).first().click();
}

/**
 * Flips the switch, whatever its state. A second call therefore takes back what the first one did.
 */
async function showDismissed(page) {
  await button(page, /^Filter/).click();
  // A page that has just come takes no presses yet.
  await button(page, 'Apply').click({ trial: true });
  // The finger's target lies over the switch.
  await page.getByRole('switch', { name: 'Dismissed' }).click({ force: true });
  await button(page, 'Apply').click();
}

/** How many days of an assignment stand in the phone's calendar. */
const daysInCalendar = (page, look, assignmentId) =>
  page.evaluate(
    ([key, mark]) =>
      JSON.parse(localStorage.getItem(key) ?? '[]').filter(([, event]) => JSON.stringify(event).includes(mark)).length,
    [`calendarEvents.${look}`, `Assignment #C${assignmentId}.`],
  );

for (const look of looks) {
  test(`a substitute finds a job, takes one of its days, and gives it back (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    // The list draws its first rows bit by bit, and more of them than one district has.
    await jobs(page).nth(8).waitFor();
    // The page that turns the phone's calendar on comes later.
    await page.evaluate(() => {
      const { store } = globalThis.velmora;
      store.dispatch({ type: 'SET_CALENDAR_ACCESS_GRANTED', payload: true });
      store.dispatch({ type: 'SET_SELECTED_CALENDAR', payload: '1' });
    });

    // Taken before the filter is set, as the measure for whether the filter leaves fewer jobs.
    const everything = await jobs(page).count();
    await button(page, /^Filter/).click();
    await button(page, /^Districts/).click();
    await page.getByRole('checkbox', { name: 'Birchwood Community Schools' }).click();
    await goBack(page, look);
    await button(page, 'Apply').click();
    await until(async () => (await jobs(page).count()) < everything);
    await page.getByPlaceholder('Search').fill('no such school');
    await page.getByText('No assignments available').waitFor();
    // The empty search and the reset filter bring back all jobs. Otherwise the job chosen next
    // might be missing from the list.
    await page.getByPlaceholder('Search').fill('');
    await button(page, /^Filter/).click();
    await button(page, 'Reset').click();

    const { find } = backend;
    // Asks the backend for a job of two days that may be taken in part, and finds it in the list
    // by the absent colleague's last name.
    const colleague = find.absentColleague(find.openJob(substitute.email, { days: 2, isDividable: true }));
    await page.getByPlaceholder('Search').fill(colleague.lastName);
    await button(page, new RegExp(`2 days.*${colleague.lastName}`)).click();
    // Both days are ticked at first. This unticks the second, so the button then speaks of one.
    await page.getByRole('checkbox', { checked: true }).nth(1).click();
    await button(page, 'Accept (1)').click();
    // Splitting "#C12" at "#C" gives an empty text and "12", of which the second is the id.
    const [, assignmentId] = (await page.getByText(/^#C\d+$/).textContent()).split('#C');
    await button(page, 'View').click();
    // One day was accepted, so one event is expected. The text looked for ends with a full stop,
    // so that assignment 12 isn't found in an event of assignment 123.
    await until(async () => (await daysInCalendar(page, look, assignmentId)) === 1);

    await openSchedule(page, look);
    const { startDate } = backend.district.where('VacancyDetail', { assignmentId })[0];
    if (look === 'ios') {
      await button(page, 'Show month').click();
      // Noon keeps the day in local time. A bare date would be read as midnight in UTC, which is
      // still the day before anywhere west of it.
      const day = new Date(`${startDate}T12:00:00`);
      await button(page, new RegExp(day.toLocaleDateString('en-US', { month: 'long', day: 'numeric' }))).click();
    }
    const assignment = button(page, new RegExp(`#C${assignmentId}`));
    await assignment.click();
    await button(page, 'Cancel').click();
    await button(page, /^Cancellation Reason/).click();
    await page.getByText('Illness', { exact: true }).click();
    if (look === 'ios') await button(page, 'Done').click();
    // As little room as the largest text leaves.
    await page.setViewportSize({ width: 320, height: 400 });
    // Checked before the click, because the click itself would scroll the button into view and
    // hide the difference.
    await until(() => isWhole(button(page, 'Yes, cancel')));
    await button(page, 'Yes, cancel').click();
    await assignment.waitFor({ state: 'detached' });
    await until(async () => (await daysInCalendar(page, look, assignmentId)) === 0);
    // The reason picked on the page has to have reached the stored cancellation.
    const [cancellation] = backend.district.get('Assignment', assignmentId).assignmentCancellations;
    assert.ok(cancellation.assignmentCancellationReasonId);
  });

  test(`a job is dismissed and brought back, and one that somebody else took first is lost (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    const first = jobs(page).first();
    await first.waitFor();
    // Starts to listen before any job is opened and without a time limit, since several steps come
    // first. The promise is awaited only where the id of the opened job is needed.
    const opened = page
      .waitForRequest((request) => request.postData()?.includes('GetVacancyByIdForSub'), { timeout: 0 })
      .then((request) => request.postDataJSON().variables.vacancyId);
    // The row's text stands for the job from here on: the first row changes when the job goes, and
    // changes back when it returns.
    const dismissed = await first.textContent();
    await act(page, look, 'Dismiss');
    await until(async () => (await first.textContent()) !== dismissed);
    await showDismissed(page);
    await until(async () => (await first.textContent()) === dismissed);
    await act(page, look, 'Undo');
    await showDismissed(page);
    await until(async () => (await first.textContent()) === dismissed);

    await first.click();
    await button(page, 'Accept').waitFor();
    // Taken only when the page already offers the job, so the phone learns of the loss from the
    // answer to its own attempt.
    backend.control({ takeJob: await opened });
    await button(page, 'Accept').click();
    await page.getByText('We’re sorry, this assignment is no longer available').waitFor();
    await button(page, 'Back to list').click();
    await until(async () => (await first.textContent()) !== dismissed);
  });

  test(`a job is accepted and given back although both answers get lost (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    await jobs(page).first().click();
    await button(page, 'Accept').waitFor();
    backend.control({ lose: { operation: 'AcceptVacancy', asPage: true } });
    await button(page, 'Accept').click();
    const [, assignmentId] = (await page.getByText(/^#C\d+$/).textContent()).split('#C');
    await button(page, 'View').click();

    await button(page, 'Cancel').click();
    backend.control({ lose: { operation: 'CancelAssignment' } });
    await button(page, 'Yes, cancel').click();
    await page.getByText('Your assignment has been cancelled').waitFor();
    await page.getByRole('heading', { name: 'My Schedule' }).waitFor();
    assert.ok(backend.district.get('Assignment', assignmentId).cancelledAtUtc);
    // A repeated acceptance would have left a second assignment for the same vacancy.
    assert.equal(
      backend.district.where('Assignment', { vacancyId: backend.district.get('Assignment', assignmentId).vacancyId })
        .length,
      1,
    );

    // Not the job's page, which would offer it again.
    await openJobs(page, look);
    await jobs(page).first().waitFor();
    // A count doesn't wait, so it means something only after the jobs have appeared.
    assert.equal(await button(page, 'Accept').count(), 0);
  });

  test(`what is left of a running job is given back, and the worked days stay (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    const { district, find } = backend;
    const assignment = find.assignment(substitute.email, { days: 4 });
    const days = find.assignedDays(assignment);
    // Lays the four days around the current March 8: two lie behind, the first of them verified,
    // and two lie ahead. Only the last two may be given back.
    for (const [index, date] of ['2027-03-04', '2027-03-05', '2027-03-09', '2027-03-11'].entries()) {
      const times = { startTimeLocal: `${date}T08:00:00`, endTimeLocal: `${date}T15:00:00` };
      district.change(days[index], {
        startDate: date,
        ...times,
        verifiedAtLocal: index === 0 ? `${date}T16:00:00` : null,
      });
    }

    // The message with which the job was offered leads to a page of its own.
    const data = { NotificationReasonId: '7', ObjectId: assignment.vacancyId, OrgId: assignment.orgId };
    await jobs(page).first().waitFor();
    await page.evaluate((push) => postMessage({ velmora: { push } }, location.origin), {
      title: 'Still yours',
      body: '',
      data,
      inBackground: true,
    });
    await page.getByRole('alert').filter({ hasText: 'Still yours' }).click();
    await button(page, 'Cancel').click();
    // The question names just the days ahead, as a span from the 9th to the 11th, although the
    // 10th isn't one of them.
    await page.getByText('Are you sure you would like to cancel Tue - Thu, Mar 9 - 11?').waitFor();
    await button(page, 'No, keep it').click();

    // Some districts don't let substitutes give back single days.
    for (const set of district.all('PermissionSet'))
      set.permissions = set.permissions.filter((permission) => permission !== 'ABS_VAC_REMOVE_SUB_DAY');
    // Has the app start anew, so that it works with the reduced permissions.
    await page.reload();
    await openSchedule(page, look);
    await act(page, look, 'Cancel', button(page, new RegExp(`Mar 9.*#C${assignment.id}`)));
    await page.getByText(/can’t be cancelled in part.* cancel Tue - Thu, Mar 9 - 11/).waitFor();
    await button(page, 'Yes, cancel').click();
    await page.getByText('These days have been cancelled').first().waitFor();
    // Reads the same records that were found at the start, in their order by index: the two past
    // days keep the assignment, and the two ahead have lost it.
    assert.deepEqual(
      days.map(({ assignmentId }) => assignmentId),
      [assignment.id, assignment.id, null, null],
    );
  });

  test(`a small phone shows the calendar and each chosen day whole, on days off and between school years (${look})`, async (t) => {
    // Nobody is signed in yet, so the changes to the data below are in place before the app reads
    // them.
    const { page, backend } = await openPhone(t, look, { now: () => new Date('2027-03-12T09:00:00') });
    // The years are those of one district, and the substitute works in another one, too.
    for (const year of backend.district.all('SchoolYear')) {
      // The current school year now starts weeks after March 12, so today falls before it.
      if (year.isCurrentSchoolYear) year.startDate = '2027-04-05';
    }
    const [user] = backend.district.where('User', { loginEmail: substitute.email });
    user.availableTime[0].daysOfWeek = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY'];
    await signIn(page, substitute.email);
    await page.setViewportSize({ width: 320, height: 440 });
    await openSchedule(page, look);
    const today = button(page, new RegExp(`#C${backend.find.assignment(substitute.email, { isToday: true }).id}`));
    await today.waitFor();
    await until(() => isWhole(page.getByText('March', { exact: true }).last()));
    if (look === 'android') return;

    const earlier = button(page, /#C\d/).first();
    // Takes the weekday from the start of the row's text. If the first job is on no day from
    // Monday to Thursday, nothing matches and the test fails here.
    const [, weekday] = /^(Mon|Tue|Wed|Thu)/.exec(await earlier.textContent());
    await button(page, new RegExp(`^${weekday}`))
      .first()
      .click();
    await until(() => isWhole(earlier));
    // Friday is today, March 12, so the calendar goes from the earlier day back to where it began.
    await button(page, /^Friday/).click();
    await until(() => isWhole(today));
  });
}

test('a schedule that is hardly too long for the screen opens with its whole heading (ios)', async (t) => {
  const { page } = await openPhone(t, 'ios', { as: substitute.email, now: () => new Date('2027-03-10T09:00:00') });
  await openSchedule(page, 'ios');
  const heading = page.getByRole('heading', { name: 'Assignments' }).last();
  await page.getByText('Fri, Mar 12').last().waitFor();
  // It scrolls once the rows are there.
  await page.waitForTimeout(1000);
  const hidden = await heading.evaluate((element) => {
    let list = element;
    // Climbs to the nearest ancestor that can scroll, which is the list itself.
    while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
    return list.scrollHeight - list.clientHeight;
  });
  // Makes sure that the case still exists: a list that fits, or one that is much longer, would say
  // nothing about a heading pushed out by a short scroll.
  assert.ok(hidden > 0 && hidden < 38, `${hidden} points of the list are out of sight`);
  assert.ok(await isWhole(heading));
});
