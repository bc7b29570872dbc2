import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openFromMenu, openPhone, swipe } from './phone.mjs';

const substitute = people.find(({ role }) => role === 'substitute');
const now = () => new Date('2027-03-08T09:00:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
const jobs = (page) => button(page, /[AP]M - .*[AP]M/);
const isFor = (operation) => (request) => request.postData()?.includes(`"${operation}"`);

/** As a hurried finger does it: the second tap lands wherever the first has led. */
async function tapTwice(page, target) {
  await target.click({ trial: true });
  const { x, y, width, height } = await target.boundingBox();
  const finger = { x: x + width / 2, y: y + height / 2 };
  // The page taps again by itself: from here, a busy computer may be too late for a second tap of two.
  await page.evaluate(({ x, y }) => {
    const tapAgain = () => setTimeout(() => document.elementFromPoint(x, y).click(), 150);
    addEventListener('click', tapAgain, { capture: true, once: true });
  }, finger);
  await page.mouse.click(finger.x, finger.y);
  // Whatever the second one has opened would be there by now.
  await page.waitForTimeout(650);
}

/** Brings up what can be done with the first row. */
async function openActions(page, look) {
  if (look === 'android') return button(page, 'More options').first().click();
  await swipe(page, jobs(page).first());
  // The row comes to rest.
  await page.waitForTimeout(500);
}

for (const look of looks) {
  test(`the second tap of two never lands on what has come up beneath the finger (${look})`, async (t) => {
    const { page } = await openPhone(t, look, { as: substitute.email, now });
    const sent = [];
    page.on('request', (request) => sent.push(request));
    const count = (operation) => sent.filter(isFor(operation)).length;
    await jobs(page).nth(2).waitFor();

    await tapTwice(page, button(page, /^Filter/));
    await tapTwice(page, button(page, 'Apply'));
    await jobs(page).first().waitFor();

    await openActions(page, look);
    const dismiss = page.getByText('Dismiss', { exact: true }).first();
    await Promise.all([page.waitForRequest(isFor('DismissVacancy')), tapTwice(page, dismiss)]);
    await jobs(page).first().waitFor();
    assert.equal(count('DismissVacancy'), 1);
    assert.equal(count('GetVacancyByIdForSub'), 0);

    await jobs(page).first().click();
    await button(page, /^Accept/).click();
    await button(page, 'View').click();
    await button(page, 'Cancel').click();
    await Promise.all([page.waitForRequest(isFor('CancelAssignment')), tapTwice(page, button(page, 'Yes, cancel'))]);
    assert.equal(count('CancelAssignment'), 1);
  });
}

test('a dialog that closes takes no second tap', async (t) => {
  const { page, backend } = await openPhone(t, 'android', { as: substitute.email, now });
  await openFromMenu(page, 'android', 'Manage Availability');
  await button(page, 'Add non-recurring event').click();
  const answer = page.waitForResponse((response) => isFor('SaveUnavailableTime')(response.request()));
  await tapTwice(page, button(page, 'Add'));
  await answer;
  const added = backend.district.where('UserUnavailableTime', { startDate: '2027-03-08' });
  assert.equal(added.length, 1);
});
