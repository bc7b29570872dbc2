/*
 * Taps links to an assignment and checks which page comes up, in each look. A link reaches the app
 * in two ways: as a message to the running page, or as the address under which the app starts. A
 * phone number on the page is the sign that the assignment is open. The tests cover a person with
 * the wrong role, one with several roles and one who signs in only after the tap, and the way back
 * to the schedule.
 */
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openPhone, signIn } from './phone.mjs';

/**
 * Picked by position, so the order of the people in the backend matters here.
 */
const [administrator, , substitute, manyRoles] = people;

/** The address that stands in each event of the phone's calendar, for somebody's next assignment. */
const linkOf = ({ find }, address, { email }) => `${address}/web/substitute/assignment/${find.assignment(email).id}`;

for (const look of looks) {
  test(`a link brings the role that it needs, and moves nobody who doesn’t have it (${look})`, async (t) => {
    const { page, backend, address } = await openPhone(t, look, { as: manyRoles.email });
    const link = linkOf(backend, address, manyRoles);
    // Hands the link to the app that is already running, without loading the page anew.
    const tap = () => page.evaluate((openLink) => postMessage({ velmora: { openLink } }), link);
    const menu = page.getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true });

    // Somebody with several roles has to choose one first. The link must then lead to the
    // substitute's page, whichever was chosen.
    await page.getByRole('button', { name: 'Select' }).first().click();
    await menu.waitFor();
    await tap();
    await page.getByRole('link', { name: /^\(555\)/ }).waitFor();

    await menu.click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await signIn(page, administrator.email);
    await menu.waitFor();
    await tap();
    await page.getByText('Only substitutes can open this assignment.').waitFor();
    // The menu is still there, so the administrator has stayed in the own role.
    await menu.waitFor();
  });

  test(`a link opens its assignment in the running app, with the app, and after the sign-in (${look})`, async (t) => {
    const { page, backend, address } = await openPhone(t, look, { as: substitute.email });
    const link = linkOf(backend, address, substitute);

    const tap = () => page.evaluate((openLink) => postMessage({ velmora: { openLink } }), link);
    const isOpen = () => page.getByRole('link', { name: /^\(555\)/ }).waitFor();
    const menu = page.getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true });

    await page.getByText('Available Assignments').waitFor();
    await tap();
    await isOpen();

    // The browser starts the app under the link, as a phone does.
    await page.route(link, (route) => route.continue({ url: `${address}/phone/${look}` }));
    // The server is asked for the app's page while the browser keeps the link as its address,
    // where the app can read it.
    await page.goto(link);
    await isOpen();

    await menu.click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await page.getByPlaceholder('Email').waitFor();
    // Tapped while nobody is signed in: the app has to remember the link until the sign-in is
    // done.
    await tap();
    await signIn(page, substitute.email);
    await isOpen();
  });
}

test('back from an assignment that a link has opened, the schedule shows today (android)', async (t) => {
  const now = () => new Date('2027-03-18T09:00:00');
  const { page, backend, address } = await openPhone(t, 'android', { as: substitute.email, now });
  await page.getByText('Available Assignments').waitFor();
  await page.evaluate((openLink) => postMessage({ velmora: { openLink } }), linkOf(backend, address, substitute));
  await page.getByRole('link', { name: /^\(555\)/ }).waitFor();
  // The schedule below has been read, too.
  await page.waitForLoadState('networkidle');
  await page.keyboard.press('Escape');
  await page.getByRole('heading', { name: 'My Schedule' }).waitFor();
  // Matches that aren't visible are passed over, so the row is one on the page in front.
  const row = page.getByText('Thu, Mar 18').filter({ visible: true });
  await row.waitFor();
  // The list may still be scrolling, so this waits until the row's lower edge is above that of the
  // window. The function runs in the page and needs the element itself, not a locator.
  await page.waitForFunction((one) => one.getBoundingClientRect().bottom < innerHeight, await row.elementHandle());
});
