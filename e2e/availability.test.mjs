/*
 * Checks in both looks that a substitute's availability decides which jobs are offered and how the
 * schedule marks a day. One test sets a weekly rule for Tuesdays, another for Wednesdays and then
 * a single event over several days, and looks at jobs or schedule after each step. The ways of
 * filling in a row differ between the looks, so `choose` holds a set of functions with the same
 * names for each, and the test itself stays the same.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone } from './phone.mjs';

const substitute = people.find(({ role }) => role === 'substitute');
const now = () => new Date('2027-03-08T09:00:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
/**
 * The wheels lie side by side and may share values, so an option is looked for within the wheel of
 * the given name.
 */
const option = (page, wheel, name) => page.getByRole('listbox', { name: wheel }).getByRole('option', { name });

const openAvailability = (page, look) =>
  openFromMenu(page, look, look === 'ios' ? 'Availability' : 'Manage Availability');

/** Looks for a job in the list, by the colleague who is absent. */
async function findJob(page, look, { lastName }, isOffered) {
  await openFromMenu(page, look, 'Assignments');
  await page.getByPlaceholder('Search').fill(lastName);
  // When no job is expected, the test waits for the message that says so. Merely finding no button
  // would also succeed while the list is still loading.
  await (isOffered
    ? button(page, new RegExp(`[AP]M.*${lastName}`))
    : page.getByText('No assignments available')
  ).waitFor();
}

/** Sets what a form's row says, by the look's own means. */
const choose = {
  ios: {
    async kind(page, name) {
      await button(page, /^I am/).click();
      await option(page, 'I am', name).click();
      await button(page, 'Done').click();
    },
    async noon(page) {
      // Fits the row both before a time is set, when it says Select, and after, when a digit
      // follows. Other rows that begin with the same word are left out.
      await button(page, /^Time\W*(Select|\d)/).click();
      await option(page, 'Hour', '12').click();
      await option(page, 'Minute', '00').click();
      await option(page, 'AM or PM', 'PM').click();
      await button(page, 'Done').click();
    },
    async day(page, row, day) {
      await button(page, row).click();
      await option(page, 'Day', String(day)).click();
      await button(page, 'Done').click();
    },
    reason: (page, text) => page.getByRole('textbox', { name: 'Reason' }).fill(text),
    save: 'Save availability',
    add: 'Add non-recurring event',
  },
  android: {
    async kind(page, name) {
      await button(page, /^I am/).click();
      // Here the choice itself finishes the step, with no button to confirm it, unlike the wheel
      // of the iOS look.
      await page.getByRole('radio', { name, exact: true }).click();
    },
    async noon(page) {
      await button(page, /^Time\W*(Select|\d)/).click();
      await option(page, 'Hour', '12').click();
      await option(page, 'Minute', '00').click();
      await option(page, 'AM or PM', 'PM').click();
      await button(page, 'OK').click();
    },
    async day(page, row, day) {
      await button(page, row).click();
      await button(page, new RegExp(`March ${day}`)).click();
      await button(page, 'OK').click();
    },
    async reason(page, text) {
      await button(page, /^Reason/).click();
      await page.getByRole('textbox', { name: 'Reason' }).fill(text);
    },
    save: 'Save',
    add: 'Add',
  },
};

/** Looks at a day of the schedule's calendar. */
async function findDay(page, look, name) {
  await openFromMenu(page, look, look === 'ios' ? 'Schedule' : 'My Schedule');
  await page.getByLabel(name).first().waitFor();
}

for (const look of looks) {
  test(`jobs and schedule follow the availability, of every week and of single days (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    const { kind, noon, day, reason, save, add } = choose[look];
    const { find } = backend;
    // Jobs are told apart by the colleague they replace, whose last name findJob types into the
    // search.
    const findAbsent = (wishes) => find.absentColleague(find.openJob(substitute.email, wishes));
    const tuesday = findAbsent({ date: '2027-03-09' });
    // This job begins on a Thursday, a day without a weekly rule, so it shows that the rule for
    // Tuesdays doesn't reach further than it should.
    const thursday = findAbsent({ date: '2027-03-11', days: 3, isDividable: true });
    await findJob(page, look, tuesday, true);

    await openAvailability(page, look);
    await button(page, /^Tuesdays/).click();
    await kind(page, 'Available after');
    await noon(page);
    await button(page, save).click();
    await button(page, /^Tuesdays.*After 12:00 pm/).waitFor();
    await checkAccessibility(page);
    await findJob(page, look, tuesday, false);
    await findJob(page, look, thursday, true);

    await openAvailability(page, look);
    await button(page, /^Wednesdays/).click();
    await kind(page, 'Not available');
    await button(page, save).click();
    await button(page, /^Wednesdays.*Not available/).waitFor();
    // March 10, 2027 is a Wednesday, so the weekly rule has to appear on this date.
    await findDay(page, look, /^Wednesday, March 10, Not available/);

    await openAvailability(page, look);
    await button(page, 'Add non-recurring event').click();
    // From Wednesday the 10th to Monday the 15th, which includes the Thursday on which the longer
    // job begins.
    await day(page, /^From date/, 10);
    await day(page, /^To date/, 15);
    await reason(page, 'Moving house');
    await checkAccessibility(page);
    await button(page, add).click();
    const event = button(page, /^Wed - Mon, Mar 10 - 15.*Moving house/);
    await event.waitFor();
    const [kept] = backend.district.where('UserUnavailableTime', { description: 'Moving house' });
    // The backend has to keep plain dates, both ends included and not moved by a time zone.
    assert.deepEqual([kept.startDate, kept.endDate], ['2027-03-10', '2027-03-15']);
    await findJob(page, look, thursday, false);
    // No weekly rule concerns Thursdays, so this mark can only come from the event.
    await findDay(page, look, /^Thursday, March 11, Not available/);

    await openAvailability(page, look);
    await event.click();
    await button(page, 'Delete').click();
    await button(page, 'Add non-recurring event').waitFor();
    // The add button may be back before the list is up to date, so the event's own row has to be
    // gone too.
    await event.waitFor({ state: 'detached' });
    // The lookahead accepts the day only if ", Not" doesn't follow, so a day still marked as not
    // available keeps the test waiting.
    await findDay(page, look, /^Thursday, March 11(?!, Not)/);
    await findJob(page, look, thursday, true);
  });
}
