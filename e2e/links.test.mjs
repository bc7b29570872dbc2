import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openPhone, signIn } from './phone.mjs';

const [, , substitute] = people;

for (const look of looks) {
  test(`a link opens its assignment in the running app, with the app, and after the sign-in (${look})`, async (t) => {
    const { page, backend, address } = await openPhone(t, look, { as: substitute.email });
    const { district } = backend;
    const [user] = district.where('User', { loginEmail: substitute.email });
    const [member] = district.where('OrgUser', { userId: user.id });
    const { id } = district.where('Assignment', { employeeId: member.id }).at(-1);
    const link = `${address}/web/substitute/assignment/${id}`;

    const tap = () => page.evaluate((openLink) => postMessage({ velmora: { openLink } }), link);
    const isOpen = () => page.getByRole('link', { name: /^\(555\)/ }).waitFor();
    const menu = page.getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true });

    await page.getByText('Available Assignments').waitFor();
    await tap();
    await isOpen();

    // The browser starts the app under the link, as a phone does.
    await page.route(link, (route) => route.continue({ url: `${address}/phone/${look}` }));
    await page.goto(link);
    await isOpen();

    await menu.click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await page.getByPlaceholder('Email').waitFor();
    await tap();
    await signIn(page, substitute.email);
    await isOpen();
  });
}
