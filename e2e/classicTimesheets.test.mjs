/*
 * Takes a timekeeper through a classic timesheet in both looks: filling in a day, changing it,
 * adding an entry, reading the summary, submitting, and submitting again after a rejection.
 * `openPeriod` prepares the person and hands back the phone with two functions that read the
 * stored entries; the test compares these with what the page shows. The paid hours of March 10 run
 * through the whole test, from 5.25 to 3.75, 5.50 and 5.75, so a changed step also changes the
 * numbers after it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { approvalStatus, asMember, decide } from '../backend/rules/approval.js';
import { checkAccessibility } from './accessibility.mjs';
import { findSoon, looks, openFromMenu, openPhone, signIn, until } from './phone.mjs';

const now = () => new Date('2027-03-10T18:00:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
const goBack = (page, look) => (look === 'ios' ? button(page, 'Back').last().click() : page.keyboard.press('Escape'));

/** Opens the present pay period of somebody who was never absent, from the list or from the clock. */
async function openPeriod(t, look) {
  const phone = await openPhone(t, look, { now });
  const { page, backend } = phone;
  const { district, find } = backend;
  const { loginEmail } = find.timeKeeper('Birchwood Community Schools');
  const { id: employeeId } = find.member(loginEmail);
  // Done before the sign-in, so that the pages this person opens are built without the absences.
  for (const { id } of district.where('Absence', { employeeId })) district.remove('Absence', id);
  await signIn(page, loginEmail);
  await button(page, look === 'ios' ? 'More' : 'Menu')
    .last()
    .waitFor();
  await openFromMenu(page, look, look === 'ios' ? 'Timesheets' : 'Time clock');
  const entry = button(page, look === 'ios' ? /^Feb 28 - Mar 13/ : 'View my timesheet');
  await entry.waitFor();
  await checkAccessibility(page);
  await entry.click();
  await button(page, /^Summary/).waitFor();
  // Both functions read the backend again at each call, so they show what has been saved in the
  // meantime. Dates written like 2027-03-10 sort correctly as text, which lets `>=` keep
  // everything from the period's first day on.
  const allEntries = () =>
    district.where('TimeSheetEntry', { employeeId }).filter(({ startDate }) => startDate >= '2027-02-28');
  const entries = () => allEntries().filter(({ startDate }) => startDate === '2027-03-10');
  return { ...phone, allEntries, entries };
}

/** The paid time of entries that have a start and an end. */
const hoursOf = (entries) =>
  entries
    .filter(({ start, end }) => start && end)
    .map(({ start, end, breaks }) =>
      breaks.reduce((hours, { duration }) => hours - duration / 60, (Date.parse(end) - Date.parse(start)) / 3_600_000),
    )
    .reduce((sum, hours) => sum + hours, 0)
    .toFixed(2);

/** Chooses a time on a wheel or in a dialog. */
async function setTime(page, look, row, hour, half) {
  await button(page, row).click();
  for (const [wheel, name] of [
    ['Hour', hour],
    ['Minute', '00'],
    ['AM or PM', half],
  ]) {
    // `exact` keeps an hour such as '1' from also matching '10', '11' and '12'.
    const option = page.getByRole('listbox', { name: wheel }).getByRole('option', { name, exact: true });
    // A real click would first scroll the option into view, and so turn the wheel.
    await option.dispatchEvent('click');
  }
  await button(page, look === 'ios' ? 'Done' : 'OK').click();
  // The next picker has lists of the same names. Unless this one has left the page, a following
  // call could turn the old wheel.
  await page.getByRole('listbox', { name: 'Hour' }).waitFor({ state: 'detached' });
}

for (const look of looks) {
  test(`a day is filled in, changed, added to and submitted (${look})`, async (t) => {
    const { page, backend, allEntries, entries } = await openPeriod(t, look);
    await checkAccessibility(page);
    await button(page, /^Wed, Mar 10/).click();
    await button(page, 'Quick fill').waitFor();
    await checkAccessibility(page);
    await button(page, 'Quick fill').click();
    // This press also waits for the result of the quick fill, since the row is found only once it
    // shows 5.25 hours. `\W*` spans whatever spaces or line breaks stand between the date and the
    // hours.
    await button(page, /^Wed, Mar 10\W*5.25/).click();

    await setTime(page, look, /^Start/, '9', 'AM');
    await page.getByLabel('Break').fill('30');
    await page.getByLabel('Note', { exact: true }).fill('The bus was late');
    // Left while one types, the page still sends the note.
    await goBack(page, look);
    // 3.75 paid hours and a break of 30 minutes make 4.25 hours, so the entry now runs from 9:00
    // AM to 1:15 PM.
    await button(page, /^Wed, Mar 10\W*3.75/).click();
    // The hours in the row say nothing about the note, so the stored entry is compared as well.
    await findSoon(
      () => entries().map(({ start, breaks, note }) => [start, breaks[0].duration, note]),
      [['2027-03-10T09:00:00', 30, 'The bus was late']],
    );

    // What is typed takes the place of what stands there.
    await page.getByLabel('Break').click();
    // A browser selects it a moment after the focus.
    await page.waitForFunction(() => document.activeElement.selectionEnd > document.activeElement.selectionStart);
    // Were the old value not replaced, the field would hold more than 30, and the comparison of
    // the stored breaks further down would fail.
    await page.keyboard.type('30');
    await button(page, 'Add entry').click();
    await button(page, /Select a position/).click();
    await page.getByRole('radio').first().click();
    await setTime(page, look, /Select a start time/, '4', 'PM');
    await setTime(page, look, /Select an end time/, '6', 'PM');
    await page.getByLabel('Break').last().fill('15');
    await button(page, 'Save entry').click();
    await page.getByText('4:00 PM - 6:00 PM').waitFor();
    // Two hours less 15 minutes are 1.75, and with the 3.75 of the first entry the day comes to
    // 5.50.
    await page.getByText('5.50').last().waitFor();
    await checkAccessibility(page);
    assert.deepEqual(
      entries().map(({ breaks }) => breaks[0].duration),
      [30, 15],
    );

    await goBack(page, look);
    await button(page, /^Wed, Mar 10\W*5.50/).waitFor();
    await button(page, /^Summary/).click();
    await page.getByText('Job Summary').waitFor();
    // Worked out from the stored entries of the whole period, apart from the page's own sum, so
    // the two can check each other.
    const hours = hoursOf(allEntries());
    // Only texts that are nothing but a number with two decimals are gathered, and of these the
    // last six; numbers earlier in the document do not count.
    await findSoon(
      async () => (await page.getByText(/^\d+\.\d\d$/).allInnerTexts()).slice(-6),
      [hours, hours, '0.00', '0.00', hours, hours],
    );
    await checkAccessibility(page);
    await goBack(page, look);

    await button(page, 'Submit').click();
    // Declining must leave the sheet open. Had it been submitted, the button would be disabled and
    // the next press would fail.
    await button(page, 'No, go back').click();
    await button(page, 'Submit').click();
    await button(page, 'I agree').click();
    const submitted = page.getByText('Your time has been submitted');
    await submitted.waitFor();
    await until(() => button(page, 'Submit').isDisabled());

    // What the office has rejected is corrected, and submitted again.
    const { district } = backend;
    const { orgId, timeSheetId } = allEntries()[0];
    // Goes through the timesheet at each call instead of keeping the state, so it still finds the
    // right one if the sheet points to another after the second submission.
    const findState = () => district.get('ApprovalState', district.get('TimeSheet', timeSheetId).approvalStateId);
    const [administrator] = district.where('OrgUser', { orgId, isAdmin: true });
    // The rejection is made directly in the backend's data, in the name of an administrator of the
    // same organisation, so the employee stays signed in on the page.
    decide(district, findState(), 'DENY', asMember(district, administrator), district.now());
    await button(page, /^Wed, Mar 10/).click();
    await page.getByLabel('Break').last().fill('0');
    await goBack(page, look);
    // Without the 15 minutes of break in the second entry, 5.50 becomes 5.75.
    await button(page, /^Wed, Mar 10\W*5.75/).waitFor();
    // The old message has to be gone first, or the wait after the second submission would be
    // content with it.
    await submitted.waitFor({ state: 'detached' });
    await button(page, 'Submit').click();
    await button(page, 'I agree').click();
    await submitted.waitFor();
    assert.equal(approvalStatus(findState()), 'APPROVAL_REQUIRED');
  });
}
