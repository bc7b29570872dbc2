/*
 * Walks through the app in both looks as somebody who depends on assistive technology would. The
 * first test runs the accessibility check on each page between sign-in and the schedule, waiting
 * for something typical of a page before checking it. The second works the absence form with the
 * Enter key and follows where the focus goes.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openPhone, signIn } from './phone.mjs';

const emailOf = (wanted) => people.find(({ role }) => role === wanted).email;

for (const look of looks) {
  test(`${look}: a screen reader can follow the pages from sign-in to a job and the schedule`, async (t) => {
    const { page } = await openPhone(t, look);
    const button = (name) => page.getByRole('button', { name, exact: typeof name === 'string' });
    await page.getByPlaceholder('Email').waitFor();
    await checkAccessibility(page);
    await signIn(page, emailOf('substitute'));

    // A job is recognised by its range of times. Accepting it changes the backend's data, so the
    // steps below depend on their order.
    const job = button(/[AP]M - .*[AP]M/).first();
    await job.waitFor();
    await checkAccessibility(page);
    await job.click();
    await button('Accept').waitFor();
    await checkAccessibility(page);
    await button('Accept').click();
    await button('View').waitFor();
    await checkAccessibility(page);
    await button('View').click();

    if (look === 'ios') await page.getByRole('tab', { name: 'Schedule' }).click();
    else {
      await button('Menu').last().click();
      await button('My Schedule').waitFor();
      // The open menu is checked as a page of its own; the iOS look has tabs instead.
      await checkAccessibility(page);
      await button('My Schedule').click();
    }
    await page.getByRole('heading', { name: 'Assignments', exact: true }).waitFor();
    await checkAccessibility(page);
  });

  test(`${look}: the keyboard opens dialogs, comes back from them, and passes the closed menu by`, async (t) => {
    const now = () => new Date('2027-03-08T05:40:00');
    const { page } = await openPhone(t, look, { as: emailOf('employee'), now });
    const button = (name) => page.getByRole('button', { name });
    const press = async (control) => {
      // Unlike a click, a key doesn't wait until it can have an effect.
      await control.click({ trial: true });
      await control.press('Enter');
    };
    await button('Create Absence').last().click();
    await press(button(/^Date/));
    await press(button(/^Tuesday, March 9/));
    await page.getByRole('button', { pressed: true }).waitFor();
    // Reading the attribute fails if more than one button is pressed, so this also shows that no
    // second day was chosen.
    assert.match(await page.getByRole('button', { pressed: true }).getAttribute('aria-label'), /^Tuesday, March 9/);
    await checkAccessibility(page);
    await press(button('Done'));

    await press(button(/^Reason/));
    await press(page.getByRole('radio', { name: /^Sick leave/ }));
    // After the choice the focus has to be back on the row that opened the dialog, which by now
    // names the chosen reason.
    await page.locator('*:focus', { hasText: /^Reason\W*Sick leave/ }).waitFor();
    // Searching by role leaves out what is hidden from screen readers, so a closed menu must give
    // no Logout button. count() doesn't wait, which is fine here because the line before has.
    assert.equal(await button('Logout').count(), 0);
  });
}
