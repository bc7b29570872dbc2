/*
 * Checks an employee's own pages in each look. The first test reports a sick day and cancels
 * another absence, and compares the schedule and the balances before and after. The second one
 * adds substitutes to the favorites and removes them again. Both leave the data as they should be
 * found by the next step: the balances return to their first numbers, and the favorites to their
 * first three names. Accessibility is checked along the way, on the pages as they stand at that
 * moment.
 */
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { findSoon, looks, openFromMenu, openPhone } from './phone.mjs';

const employee = people.find(({ role }) => role === 'employee');
/** A Monday, early. */
const now = () => new Date('2027-03-08T05:40:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
const openSchedule = (page, look) => openFromMenu(page, look, look === 'ios' ? 'Schedule' : 'My Schedule');

/**
 * Ends only when the confirmation is there, so the balances can be read right after it.
 */
async function reportSickDay(page, look, day) {
  await openFromMenu(page, look, look === 'ios' ? 'Absence' : 'Create Absence');
  await button(page, /^Date/).last().click();
  await button(page, day).click();
  await button(page, 'Done').click();
  await button(page, /^Reason/)
    .last()
    .click();
  await page.getByRole('radio', { name: /Sick leave/ }).click();
  await button(page, 'Create absence').click();
  await page.getByText(/^Confirmed #/).waitFor();
}

/**
 * The three numbers add up to the allowance, as in 1 + 3.5 + 5.5 = 10 days.
 */
async function findSickLeave(page, look, balance) {
  await openFromMenu(page, look, 'My PTO Balances');
  await page.getByLabel(`Sick leave (10 Days), ${balance}`, { exact: true }).waitFor();
  await checkAccessibility(page);
}

/** By the row's menu, or by what a swiped row shows to those who can't swipe. */
async function cancel(page, look, row) {
  const isIos = look === 'ios';
  const actions = button(page, isIos ? 'Show actions' : 'More options');
  // Every `div` around both the row and its button matches, from the outermost to the innermost.
  // The last one is the innermost, so the button is this row's and not a neighbor's.
  const own = page.locator('div').filter({ has: row }).filter({ has: actions }).last().locator(actions);
  await (isIos ? own.press('Enter') : own.click());
  await page.getByText('Cancel', { exact: true }).click();
  // This text speaks of a filled assignment, so the helper suits only absences that have a
  // substitute.
  await page.getByText(/^The assignment filled by .* will be cancelled/).waitFor();
  await button(page, 'Yes').click();
}

/** A district with so many more substitutes, all of one last name. */
function hire({ district, find }, count) {
  const { orgId } = find.member(employee.email);
  // An existing substitute serves as the pattern for the new ones, so the district needs at least
  // one who is active.
  const [one] = district.where('OrgUser', { orgId, isReplacementEmployee: true, active: true });
  for (let index = 0; index < count; index++) {
    // The id stays behind, or all copies would carry that of the pattern.
    const { id: _, ...person } = one;
    district.add('OrgUser', { ...person, lastName: 'Zuniga', firstName: `N${index}` }, ['hired', index]);
  }
}

for (const look of looks) {
  test(`what is reported and cancelled shows in the schedule and in the balances (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: employee.email, now });
    const { district, find } = backend;
    await findSickLeave(page, look, 'Used 1, Planned 3.5, Remaining 5.5');
    await reportSickDay(page, look, /Tuesday, March 9\b/);
    // The reported day moves one day from the remaining to the planned ones: 3.5 becomes 4.5, and
    // 5.5 becomes 4.5.
    await findSickLeave(page, look, 'Used 1, Planned 4.5, Remaining 4.5');

    await openSchedule(page, look);
    await button(page, /^Tuesday, Mar 9\b.*Sick leave/).waitFor();
    await page.getByLabel('Tuesday, March 9, Absence').waitFor();
    if (look === 'ios') {
      // March 18 is in the week after the current one, so the day is chosen in the month.
      await button(page, 'Show month').click();
      await checkAccessibility(page);
      await button(page, 'Thursday, March 18, Absence').click();
    }
    const absence = find.absence(employee.email);
    const [{ details }] = district.where('Vacancy', { absenceId: absence.id });
    const { firstName, lastName } = district.get(
      'Employee',
      district.get('Assignment', details[0].assignmentId).employeeId,
    );
    const row = button(page, new RegExp(`^Thursday, Mar 18.*#${absence.id}.*Substitute: ${firstName} ${lastName}`));
    await row.waitFor();
    await checkAccessibility(page);

    // The first attempt is refused with this text. The row has to outlast it, because the second
    // attempt goes through the same row.
    backend.control({ fail: { operation: 'DeleteAbsence', text: 'The day is locked.' } });
    await cancel(page, look, row);
    await page.getByText('The day is locked.').waitFor();
    await cancel(page, look, row);
    await row.waitFor({ state: 'detached' });
    await findSickLeave(page, look, 'Used 1, Planned 3.5, Remaining 5.5');
  });

  test(`substitutes are added to the favorites, stand there by name, and are removed (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: employee.email, now });
    // Has to happen before the list is opened. With a hundred more people the list can't end
    // within its first hundred, so the request at offset 100 must come.
    hire(backend, 100);
    await openFromMenu(page, look, look === 'ios' ? 'Substitute Preferences' : 'Substitute preferences');
    await page.getByText('Garcia, Mark').waitFor();
    await button(page, 'Edit').click();
    await checkAccessibility(page);
    await button(page, 'Add').click();
    // Puts the mouse over the list, which the wheel is to scroll.
    await page.getByText('Ahmed, Kevin').hover();
    // At once at the end, where the last rows aren't drawn yet.
    const nextPage = page.waitForRequest((request) => /"offset":100\b/.test(request.postData()));
    await page.mouse.wheel(0, 100_000);
    await nextPage;
    await page.getByRole('searchbox').fill('an');
    // "Ahmed, Kevin" doesn't contain "an", but both names added next do. Once he is gone, the list
    // shows the result of the search.
    await page.getByText('Ahmed, Kevin').waitFor({ state: 'detached' });
    for (const name of ['Hansen, Nina', 'Bryant, Amara']) {
      await button(page, `Add ${name}`).click();
      await page.getByText(name).waitFor({ state: 'detached' });
    }
    await checkAccessibility(page);
    await (look === 'ios' ? button(page, 'Done').click() : page.keyboard.press('Escape'));

    await button(page, 'Edit').click();
    // The order counts, too: the two new names are sorted in by last name among the three that
    // were there before.
    const names = ['Bryant, Amara', 'Garcia, Mark', 'Gray, Julia', 'Hansen, Nina', 'Sanders, Peter'];
    const rows = button(page, /^Remove /);
    const read = () => rows.evaluateAll((list) => list.map((row) => row.ariaLabel.replace('Remove ', '')));
    await findSoon(read, names);
    for (const name of ['Bryant, Amara', 'Hansen, Nina']) {
      await button(page, `Remove ${name}`).click();
      await page.getByText(name).waitFor({ state: 'detached' });
    }
    await findSoon(read, ['Garcia, Mark', 'Gray, Julia', 'Sanders, Peter']);
  });
}
