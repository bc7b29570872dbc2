/*
 * Follows two timesheets of one pay period from the administrator's correction to what the
 * employees read. Hours are corrected in the list of timesheets, the decisions are taken under the
 * tasks, the comments are checked in the backend's data, and at last both employees sign in on the
 * same page to see their status. The order matters: the total is read before the correction, and
 * the statuses exist only after both decisions.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { openFromMenu, openPhone, signIn } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'several roles in two districts');
const employee = { name: 'Clara Ramos', email: 'clara.ramos@birchwood.test' };
const colleague = { name: 'Elena Carter', email: 'elena.carter@birchwood.test' };
/** The timesheets of the last two weeks of February have just come in. */
const now = () => new Date('2027-03-02T10:00:00');
const period = 'Feb 14 - Feb 27';

/**
 * A string must match the whole name, so 'Approve' does not also find 'Approve time'. A regular
 * expression may match a part. Of several matches the last in the document is taken.
 */
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' }).last();
const waiting = (page, { name }) => button(page, new RegExp(`${period}.*${name}`));
/**
 * Takes the number in front of the bar: a row with "40.00 |" gives 40. A row without such a number
 * makes the test fail here, since there is no match to read from.
 */
const hoursOf = async (row) => Number(/(\d+\.\d\d) \|/.exec(await row.innerText())[1]);

async function writeComment(page, text) {
  await page.getByRole('textbox', { name: 'Comment' }).fill(text);
  await button(page, 'Send').click();
  // While it is being typed, the text also stands in the field. Leaving out the textarea makes
  // this wait for the comment that has been sent.
  await page.getByText(text, { exact: true }).and(page.locator(':not(textarea)')).waitFor();
}

/** What an employee reads of the pay period. */
async function checkStatus(page, { email }, status) {
  // Somebody has to be signed in already, because the first two steps log that person out. The
  // second call thus logs out the employee of the first.
  await button(page, 'More').click();
  await button(page, 'Logout').click();
  await signIn(page, email);
  await openFromMenu(page, 'ios', 'Timesheets');
  await button(page, new RegExp(`^Feb 14-27.*Status: ${status}`)).waitFor();
}

test('a classic sheet is corrected and approved, another rejected with a reason', async (t) => {
  const { page, backend } = await openPhone(t, 'ios', { as: administrator.email, now });
  // Two levels above the name is the element that also holds its Select button; searching only
  // there keeps the other organisation's button out.
  const organisation = page.getByText('Birchwood Community Schools').locator('../..');
  await organisation.getByRole('button', { name: 'Select' }).click();

  await openFromMenu(page, 'ios', 'Timesheets');
  // On a small phone the wheel belongs to what scrolls, and stays while the rows of each stop load.
  const size = page.viewportSize();
  await page.setViewportSize({ width: 320, height: 568 });
  await button(page, /^Pay Period/).click();
  await page.getByRole('option', { name: 'Feb 28 - Mar 13' }).click();
  await button(page, /Status: Not submitted/).waitFor();
  await page.getByRole('option', { name: period }).click();
  await button(page, 'Done').click();
  await page.setViewportSize(size);
  const row = button(page, new RegExp(`^${employee.name}.*Submitted`));
  await row.waitFor();
  await checkAccessibility(page);
  const hours = await hoursOf(row);

  await row.click();
  await button(page, /^Wed, Feb 17/).click();
  await page.getByLabel('Break').fill('30');
  await button(page, 'Back').click();
  await button(page, /^Wed, Feb 17/).waitFor();
  await button(page, 'Back').click();
  // The break of 30 minutes takes half an hour off the total: 40.00 would become 39.50. Two
  // decimals are kept because the row is searched for this very text.
  const corrected = (hours - 0.5).toFixed(2);
  await page.getByText(`${corrected} |`).waitFor();

  await openFromMenu(page, 'ios', 'Tasks');
  await button(page, 'Approve time').click();
  await waiting(page, employee).waitFor();
  await checkAccessibility(page);
  await waiting(page, employee).click();
  await page.getByText('Break: 30 min').waitFor();
  await checkAccessibility(page);
  await writeComment(page, 'I have corrected Wednesday.');
  await button(page, 'Approve').click();

  await waiting(page, colleague).click();
  await writeComment(page, 'Friday is missing.');
  await button(page, 'Reject').click();
  await page.getByRole('heading', { name: 'Inbox' }).waitFor();
  // The counts below do not wait, and a list that is still loading would pass them as empty. A row
  // with paid time shows that the inbox has been filled.
  await button(page, /Paid: /).waitFor();
  for (const person of [employee, colleague]) assert.equal(await waiting(page, person).count(), 0);
  // Reads the comments where the backend keeps them: a day within the period finds the timesheet,
  // and its employee and pay period lead to the approval state. This shows that neither comment
  // went to the other's sheet.
  const reasons = [employee, colleague].map(({ email }) => {
    const { employeeId, payPeriodId } = backend.find.timesheet(email, '2027-02-15');
    return backend.district.where('ApprovalState', { employeeId, payPeriodId })[0].comments[0].comment;
  });
  assert.deepEqual(reasons, ['I have corrected Wednesday.', 'Friday is missing.']);

  await checkStatus(page, employee, 'Approved');
  await checkStatus(page, colleague, 'Rejected');
});
