/*
 * Timesheets go through an administrator's hands and back to their owners, once in each look. The
 * administrator corrects a day from the list, leaves a note for the office, then approves that
 * sheet and rejects a colleague's from the inbox. The decisions are compared in the backend, and
 * both owners sign in to see their status. The order matters, since the inbox must show the
 * correction made before, and the owners can only see what has been decided.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { findSoon, looks, openFromMenu, openPhone, signIn } from './phone.mjs';

const personAs = (wanted) => people.find(({ role }) => role === wanted);
const administrator = personAs('administrator');
const employee = personAs('employee');
const colleague = { name: 'Karen Jenkins', email: 'karen.jenkins@cedarvalley.test' };
/** The timesheets of the last two weeks of February have just come in. */
const now = () => new Date('2027-03-02T10:00:00');
const period = 'Feb 14 - Feb 27';

const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' }).last();

async function openTimesheets(page, look, part) {
  // In the iOS look the two parts hang under different menu entries. In the Android look they
  // share a group, and only there is part used as the name of the button.
  if (look === 'ios' && part === 'List') return openFromMenu(page, look, 'Timesheets');
  if (look === 'ios') {
    await openFromMenu(page, look, 'Tasks');
    return button(page, 'Approve time').click();
  }
  await button(page, 'Menu').click();
  // The group stays open once it was.
  const group = button(page, 'Timesheets');
  await group.waitFor();
  if ((await group.getAttribute('aria-expanded')) !== 'true') await group.click();
  return button(page, part).click();
}

async function choose(page, look, row, option) {
  await button(page, row).click();
  if (look === 'android') return page.getByRole('radio', { name: option }).click();
  await page.getByRole('option', { name: option }).click();
  await button(page, 'Done').click();
}

/** A row of the inbox, which has many. */
async function findWaiting(page, name) {
  const row = button(page, new RegExp(`^${period}.*${name}`));
  // The wheel needs the mouse over the list, and any row will do for that.
  await page
    .getByRole('button', { name: /Paid: / })
    .first()
    .hover();
  // It begins where it was left. Wheeled away from there, the rows go only when the list comes to rest.
  if (!(await row.count())) {
    await page.mouse.wheel(0, -20_000);
    await page.waitForTimeout(1000);
  }
  // At most 60 turns of 300 pixels go by, 18,000 in all, each after a pause in which rows can be
  // drawn. If the row never turns up, its locator is returned all the same, and the caller's click
  // or wait fails.
  for (let turns = 0; turns < 60 && !(await row.count()); turns += 1) {
    await page.waitForTimeout(200);
    await page.mouse.wheel(0, 300);
  }
  return row;
}

/** After a decision the list is read again: what was found may be out of its sight then. */
async function openWaiting(page, name, tries = 5) {
  const row = await findWaiting(page, name);
  // Four tries get three seconds each, and each failure starts a new search. The fifth has the
  // usual time limit and lets its error out.
  if (tries === 1) return row.click();
  return row.click({ timeout: 3000 }).catch(() => openWaiting(page, name, tries - 1));
}

async function changePerson(page, look, { email }) {
  await button(page, look === 'ios' ? 'More' : 'Menu').click();
  await button(page, 'Logout').click();
  await signIn(page, email);
}

const writeComment = async (page, text) => {
  await page.getByRole('textbox', { name: 'Comment' }).fill(text);
  await button(page, 'Send').click();
  // While it is being typed, the text stands in the textarea too. Leaving that out makes sure that
  // the comment has reached the list.
  await page.getByText(text, { exact: true }).and(page.locator(':not(textarea)')).waitFor();
};

for (const look of looks) {
  test(`a day is corrected and the sheet approved, another rejected with a reason (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    // The state is read anew at each call, for the pay period that holds February 15. A decision
    // made in the meantime therefore shows.
    const stateOf = ({ email }) => {
      const { employeeId, payPeriodId } = backend.find.timesheet(email, '2027-02-15');
      return backend.district.where('ApprovalState', { employeeId, payPeriodId })[0];
    };
    await openTimesheets(page, look, 'List');
    await choose(page, look, /^Pay Cycle/, 'Every two weeks');
    // March 2 lies in Feb 28 - Mar 13, so this is the period that the new cycle begins with.
    // Without the wait, the next choice could still meet the periods of the former cycle.
    await button(page, /^Pay Period\W*Feb 28 - Mar 13/).waitFor();
    await choose(page, look, /^Pay Period/, period);
    await button(page, new RegExp(`^${employee.name}.*Submitted`)).waitFor();
    await checkAccessibility(page);

    await button(page, new RegExp(`^${employee.name}`)).click();
    await button(page, /^Wed, Feb 17/).click();
    await button(page, /^End/).click();
    await page.getByLabel('Hour').fill('6');
    await page.getByLabel('Minute').fill('00');
    await page.getByRole('radio', { name: 'PM' }).click();
    await button(page, 'Done').click();
    await button(page, 'Done').waitFor({ state: 'detached' });
    await button(page, 'Save').click();
    await page.getByLabel('Saved', { exact: true }).waitFor();
    await button(page, 'Save').waitFor({ state: 'detached' });
    await button(page, 'Back').click();
    await button(page, /^Wed, Feb 17/).waitFor();
    await button(page, /^Comments/).click();
    await page.getByLabel('Add a comment').fill('For the office only');
    // The switch keeps the note among administrators; the stored adminOnly has to say so below.
    await page.getByRole('switch').click();
    await button(page, 'Send').click();
    await page.getByText('For the office only').and(page.locator(':not(textarea)')).waitFor();
    // It shows before it is sent.
    const notes = () => backend.district.all('TimeSheet').flatMap((sheet) => sheet.notes);
    // The notes of all sheets are gathered, so [true] stands for exactly one note, and that one
    // for administrators only.
    await findSoon(() => notes().map(({ adminOnly }) => adminOnly), [true]);
    await button(page, 'Back').click();
    await button(page, 'Back').click();
    await button(page, new RegExp(`^${employee.name}`)).waitFor();

    await openTimesheets(page, look, 'Approve');
    await openWaiting(page, employee.name);
    // This is the end typed for Wednesday, so the inbox already has the corrected day.
    await page.getByText('6:00 PM').waitFor();
    await checkAccessibility(page);
    await writeComment(page, 'I have corrected Wednesday.');
    await button(page, 'Approve').click();
    // A locator is looked up again at each use. The one kept here can therefore tell later that
    // the row has gone.
    const rejected = await findWaiting(page, colleague.name);
    await button(page, new RegExp(`^${period}.*${employee.name}`)).waitFor({ state: 'detached' });
    await checkAccessibility(page);

    await openWaiting(page, colleague.name);
    await writeComment(page, 'Friday is missing.');
    await button(page, 'Reject').click();
    // A row is also absent while the list itself is. Finding another waiting sheet first shows
    // that the list is back, and only then does the missing row mean something.
    await findWaiting(page, 'Nina Peterson');
    await rejected.waitFor({ state: 'detached' });
    const decided = [employee, colleague].map((person) => {
      const { decisions, comments } = stateOf(person);
      return [decisions[0].approvalActionId, comments[0].comment];
    });
    assert.deepEqual(decided, [
      ['APPROVE', 'I have corrected Wednesday.'],
      ['DENY', 'Friday is missing.'],
    ]);

    await changePerson(page, look, employee);
    await openFromMenu(page, look, 'Timesheets');
    await button(page, /^Feb 14 - 27.*Status: Approved/).waitFor();
    await changePerson(page, look, colleague);
    await openFromMenu(page, look, 'Timesheets');
    // A rejected sheet returns to its owner as Active and has no status of its own here.
    await button(page, /^Feb 14 - 27.*Status: Active/).waitFor();
  });
}
