/*
 * These tests cover the ways into and out of a session, in each look: password reset and single
 * sign-on, a job accepted from a push, a sign-out on a network that doesn't answer, and acting as
 * somebody else. Each test opens a phone of its own and drives the page by roles and visible
 * texts. Where a record matters, such as the assignment that an acceptance makes, it is read from
 * the backend's district.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openPhone, signIn } from './phone.mjs';

/**
 * These people are taken by their place in the list: second, third and fifth, with the fourth
 * passed over. Another order in people changes who signs in here.
 */
const [, employee, substitute, , systemAdministrator] = people;

for (const look of looks) {
  test(`somebody who forgot the password asks for a new one, then signs in by single sign-on (${look})`, async (t) => {
    const { page } = await openPhone(t, look);
    await page.getByText('Can’t remember your login details?').click();
    await page.getByPlaceholder('Email').fill(substitute.email);
    await page.getByRole('button', { name: 'Reset password' }).click();
    await page.getByText(`An email to reset your password has been sent to ${substitute.email}`).waitFor();
    await page.getByPlaceholder('Password').waitFor();

    await page.reload();
    await page.getByPlaceholder('Email').fill('sara@sso.cedarvalley.test');
    // The wait for the popup has to begin before the click, or a window that opens at once would
    // be missed. The person is chosen in that second page, and the first one then shows the jobs.
    const [browser] = await Promise.all([
      page.waitForEvent('popup'),
      page.getByRole('button', { name: 'Next' }).click(),
    ]);
    await browser.getByRole('link', { name: substitute.name }).click();
    await page.getByText('Available Assignments').waitFor();
  });

  test(`a pushed job opens and is accepted, and the next person signs in after the sign-out (${look})`, async (t) => {
    const { page, backend, address } = await openPhone(t, look, { as: substitute.email });
    await page.getByText('Available Assignments').waitFor();
    const [push] = await (await fetch(`${address}/control/pushes`)).json();
    const notification = page.getByRole('alert').filter({ hasText: push.body });
    // The push arrives as a window message from the page's own origin. inBackground comes after
    // the spread, so it is true whatever the fetched push says.
    const send = () =>
      page.evaluate((message) => postMessage(message, location.origin), {
        velmora: { push: { ...push, inBackground: true } },
      });
    await send();
    await notification.click();
    await page.getByRole('button', { name: 'Accept', exact: true }).waitFor();

    // The first notification was tapped to open the job. The same push comes again, and this time
    // Accept is pressed on the notification itself.
    await send();
    await Promise.all([
      page.waitForResponse((response) => response.request().postData()?.includes('AcceptVacancy')),
      notification.getByRole('button', { name: 'Accept' }).click(),
    ]);
    // The push came twice, yet there may be just one assignment for its vacancy.
    assert.equal(backend.district.where('Assignment', { vacancyId: push.data.ObjectId }).length, 1);
    await page.getByRole('alert').waitFor({ state: 'detached' });

    await page.getByRole('button', { name: look === 'ios' ? 'More' : /menu|drawer/i }).click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await signIn(page, employee.email);
    await page.getByRole('heading', { name: 'My Schedule' }).waitFor();
  });

  test(`a silent network holds up nobody who logs out, nor does closing the app keep them signed in (${look})`, async (t) => {
    const { page } = await openPhone(t, look, { as: employee.email });
    const logOut = async () => {
      await page.getByRole('button', { name: look === 'ios' ? 'More' : /menu|drawer/i }).click();
      // The page is drawn a moment before the sign-out begins.
      const begins = page.waitForRequest((request) => request.postData()?.includes('DeleteUserDevice'));
      await page.getByRole('button', { name: 'Logout' }).click();
      await page.getByText('Logging out...').waitFor();
      // The wait was set up before the click, as the request could otherwise slip by unseen, and
      // is only finished here.
      await begins;
    };
    const isAskedOnTheWayOut = /graphql|api\/logout/;
    await page.getByRole('heading', { name: 'My Schedule' }).waitFor();
    // A handler that neither answers nor aborts leaves these requests hanging, which is how a
    // silent network looks to the page.
    await page.route(isAskedOnTheWayOut, () => {});
    await logOut();
    await page.getByText('Your device is offline. Please reconnect and try again').first().waitFor();
    await page.getByText('Logging out...').waitFor({ state: 'detached' });

    // Told that it didn't work, the person has stayed.
    await page.reload();
    await logOut();
    // A closed app does nothing more. A page hears at its end that its request was broken off, and would go on.
    await page.evaluate(() => {
      // This replaces fetch in the present page only. The reload below brings the browser's own
      // fetch back.
      globalThis.fetch = () => new Promise(() => {});
    });
    await page.unroute(isAskedOnTheWayOut);
    // One start is not enough: a session that was hidden at the first and came back at the second
    // would go unnoticed.
    for (const _ of ['the next start', 'the one after it']) {
      await page.reload();
      await page.getByPlaceholder('Email').waitFor();
    }
  });

  test(`a system administrator acts as an employee, whose first page opens, and stops (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: systemAdministrator.email });
    await page.getByRole('button', { name: 'Select' }).first().click();
    const openDialog = async () => {
      await page.getByRole('button', { name: look === 'ios' ? 'More' : /menu|drawer/i }).click();
      await page.getByRole('button', { name: 'Impersonation' }).click();
    };
    const impersonate = async (userId) => {
      await page.getByRole('textbox', { name: /impersonat/ }).fill(userId);
      await page.getByRole('button', { name: 'Impersonate', exact: true }).click();
    };
    await openDialog();
    // This id is refused, and the dialog keeps its field, so the next attempt follows without
    // opening it again.
    await impersonate('1');
    await page.getByText('You are not allowed to act as this user.').waitFor();
    await impersonate(backend.district.where('User', { loginEmail: employee.email })[0].id);
    // The role and its options are spread into getByRole. The iOS look is checked by its selected
    // tab, the Android look by the heading.
    const isOpen =
      look === 'ios' ? ['tab', { name: 'Schedule', selected: true }] : ['heading', { name: 'My Schedule' }];
    await page.getByRole(...isOpen).waitFor();

    await openDialog();
    await page.getByRole('button', { name: 'Stop Impersonating' }).click();
    // It is enough that the button is in the document; it need not be visible.
    await page.getByRole('button', { name: 'Switch Organization' }).waitFor({ state: 'attached' });
    await page.getByRole('heading', { name: 'My Schedule' }).waitFor({ state: 'detached' });
  });
}
