/*
 * Covers requests that wait for approval, in both looks. In the first test an employee reports a
 * day, an administrator denies it and approves another request, and the employee then sees the
 * result in her schedule. The second opens a request from a notification while the person is
 * signed in to another district. The people change within one phone by logging out and in, and the
 * backend is used to find requests, to change one behind the page's back and to refuse a decision.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone, signIn, until } from './phone.mjs';

const personAs = (wanted) => people.find(({ role }) => role === wanted);
const employee = personAs('employee');
const administrator = personAs('administrator');
const inTwoDistricts = personAs('several roles in two districts');
/** A Monday, early. */
const now = () => new Date('2027-03-08T05:40:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });

async function reportPersonalDay(page, look) {
  await openFromMenu(page, look, look === 'ios' ? 'Absence' : 'Create Absence');
  await button(page, /^Date/).last().click();
  await button(page, /Tuesday, March 9\b/).click();
  await button(page, 'Done').click();
  await button(page, /^Reason/)
    .last()
    .click();
  await page.getByRole('radio', { name: /Personal day/ }).click();
  await button(page, 'Create absence').click();
  await page.getByText(/^Confirmed #/).waitFor();
}

/**
 * Expects a page from which the menu or the More tab can be reached, since logging out goes
 * through it.
 */
async function changePerson(page, look, { email }) {
  await button(page, look === 'ios' ? 'More' : 'Menu')
    .last()
    .click();
  await button(page, 'Logout').click();
  await signIn(page, email);
}

/** How many requests wait, as the first page says. */
async function countWaiting(page) {
  const text = await page.getByText(/items waiting for your approval/).textContent();
  // Number turns the match, an array with one text, into that number: ['12'] becomes 12. Without
  // digits the match is null and the result 0.
  return Number(text.match(/\d+/));
}

async function open(page, row) {
  // The heading awaited below belongs to a single request, so callers can go on with its buttons
  // at once.
  await row.click();
  await page.getByText('Context', { exact: true }).waitFor();
}

for (const look of looks) {
  test(`a teacher's absence is denied with a comment, another request approved (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: employee.email, now });
    await reportPersonalDay(page, look);
    await changePerson(page, look, administrator);
    // Counted after the teacher's report, so her request is included. One denial and one approval
    // later the first page must say two fewer.
    const waiting = await countWaiting(page);

    await page.getByText('Review', { exact: true }).click();
    const own = button(page, new RegExp(`^.*Absence ?${employee.name} ?Tue, Mar 9`));
    await own.waitFor();
    await checkAccessibility(page);
    await open(page, own);
    await checkAccessibility(page);
    await page.getByRole('textbox', { name: 'Comment' }).fill('Nobody can take your class.');
    await button(page, 'Send').click();
    await page.getByText(administrator.name, { exact: true }).waitFor();

    // Leads from the request's approval state to the absence it belongs to, so that the very
    // record on the page can be changed.
    const absence = backend.district.where('Absence', {
      approvalStateId: backend.find.request(administrator.email).state.id,
    })[0];
    // The record changes while the page still shows the old one. The first Deny must then be
    // turned down and the new note shown; the second, given with that knowledge, goes through.
    backend.district.change(absence, { adminOnlyNotes: 'Agreed with the principal.' });
    await button(page, 'Deny').click();
    await page.getByText(/^This has changed/).waitFor();
    await page.getByText('Agreed with the principal.').waitFor();
    await button(page, 'Deny').click();
    await page.getByText('Inbox', { exact: true }).waitFor();

    // Whoever only looks into a request far down goes on from there.
    const far = page.getByRole('button').filter({
      hasText: await button(page, /Absence/)
        .last()
        .textContent(),
    });
    // `far` is tied to the text of the last request and not to its position, so it means the same
    // row after coming back.
    await far.scrollIntoViewIfNeeded();
    await checkAccessibility(page);
    await open(page, far);
    await (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));
    await far.waitFor();
    // The row has to lie within the height of the window again. Had the list gone back to its top,
    // a row far down would have a y beyond it.
    await until(async () => (await far.boundingBox()).y < page.viewportSize().height);
    await page.getByText('Inbox', { exact: true }).scrollIntoViewIfNeeded();

    // `state` is taken before the decision and read after it, so it has to be the backend's own
    // record, not a copy.
    const { state, positionTitle } = backend.find.request(administrator.email, { isNormalVacancy: true });
    await open(page, button(page, new RegExp(positionTitle)).first());
    backend.control({ fail: { operation: 'Approve', text: 'The day is locked.' } });
    await button(page, 'Approve').click();
    await page.getByText('The day is locked.').waitFor();
    await button(page, 'Approve').click();
    await page.getByText('Inbox', { exact: true }).waitFor();
    // A single entry shows that the refused attempt left no decision behind.
    assert.deepEqual(
      state.decisions.map(({ approvalActionId }) => approvalActionId),
      ['APPROVE'],
    );

    await openFromMenu(page, look, 'Home');
    await page.getByText('Inbox', { exact: true }).waitFor({ state: 'hidden' });
    await page.getByText(`You have ${waiting - 2} items`).waitFor();

    await changePerson(page, look, employee);
    await openFromMenu(page, look, look === 'ios' ? 'Schedule' : 'My Schedule');
    await button(page, /^Tuesday, Mar 9 ?Denied.*Personal day/).waitFor();
  });

  test(`an opened notification shows the request of its own district, above the inbox (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: inTwoDistricts.email, now });
    // The person has to pick a district first. The request used below belongs to the other one.
    await button(page, /^Select /)
      .first()
      .click();
    // The number isn't needed; the call waits until the first page has loaded.
    await countWaiting(page);
    const [, other] = backend.district.all('Organization');
    const request = backend.find.request(inTwoDistricts.email, { organisation: other.name });
    const data = { NotificationReasonId: '21', ObjectTypeId: '34', ObjectId: request.id, OrgId: other.id };
    // Posts the message to the page's own window and origin, which stands in for a push
    // notification arriving on a phone.
    await page.evaluate((message) => postMessage(message, location.origin), {
      velmora: { push: { title: 'Approval', body: 'An absence waits for you.', data, inBackground: true } },
    });
    await page.getByRole('alert').filter({ hasText: 'An absence waits for you.' }).click();
    await page.getByText(`${request.teacherFirstName} ${request.teacherLastName}`, { exact: true }).waitFor();
    await button(page, 'Approve').click();
    await page.getByText('Inbox', { exact: true }).waitFor();
    // The approved request no longer waits, so this finds another one of the same district. Seeing
    // its teacher proves that the inbox belongs to the notification's district and not to the one
    // picked at the start.
    const next = backend.find.request(inTwoDistricts.email, { organisation: other.name });
    await button(page, new RegExp(`${next.teacherFirstName} ${next.teacherLastName}`))
      .first()
      .waitFor();
    if (look === 'ios') {
      await button(page, 'Back').click();
      await button(page, 'Approve absences').waitFor();
    }
  });
}
