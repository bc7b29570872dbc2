import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { openPhone } from './phone.mjs';

/** What each role finds: on the iOS look's tab bar and behind "More", and in the Android look's menu. */
const pages = {
  administrator: {
    tabs: ['Home', 'Add', 'Tasks', 'Notifications'],
    more: ['Timesheets', 'Employee Check-In', 'People', 'Bulletin Board', 'Profile', 'Notification Preferences'],
    menu: ['Home', 'Absence & Vacancy', 'Timesheets', 'People', 'Bulletin Board', 'Notifications', 'My Profile'],
  },
  employee: {
    tabs: ['Schedule', 'Time clock', 'Absence', 'Notifications'],
    more: [
      ...['Timesheets', 'My Barcode', 'Bulletin Board', 'My PTO Balances', 'Substitute Preferences', 'Profile'],
      'Notification Preferences',
    ],
    menu: [
      ...['My Schedule', 'Create Absence', 'Time clock', 'My Barcode', 'Timesheets', 'Bulletin Board'],
      ...['My PTO Balances', 'Substitute preferences', 'Notifications', 'My Profile'],
    ],
  },
  substitute: {
    tabs: ['Assignments', 'Time clock', 'Schedule', 'Availability', 'Notifications'],
    more: [
      ...['Timesheets', 'My Barcode', 'Bulletin Board', 'Profile', 'Notification Preferences', 'School Preferences'],
      'Device Settings',
    ],
    menu: [
      ...['Assignments', 'My Schedule', 'Manage Availability', 'School Preferences', 'Time clock', 'Bulletin Board'],
      ...['Notifications', 'My Barcode', 'Timesheets', 'My Profile', 'Device Settings'],
    ],
  },
  'employee who only checks in': {
    tabs: ['Schedule', 'Time clock', 'Check in', 'Absence', 'Notifications'],
    more: ['Bulletin Board', 'My PTO Balances', 'Substitute Preferences', 'Profile', 'Notification Preferences'],
    menu: [
      ...['My Schedule', 'Create Absence', 'Time clock', 'Check in', 'Bulletin Board', 'My PTO Balances'],
      ...['Substitute preferences', 'Notifications', 'My Profile'],
    ],
  },
  'substitute without timesheets': {
    tabs: ['Assignments', 'Time clock', 'Schedule', 'Availability', 'Notifications'],
    more: [
      ...['My Barcode', 'Bulletin Board', 'Profile', 'Notification Preferences', 'School Preferences'],
      'Device Settings',
    ],
    menu: [
      ...['Assignments', 'My Schedule', 'Manage Availability', 'School Preferences', 'Time clock', 'Bulletin Board'],
      ...['Notifications', 'My Barcode', 'My Profile', 'Device Settings'],
    ],
  },
  'system administrator': {
    tabs: [],
    more: ['Impersonation', 'Profile', 'Switch Organization'],
    menu: ['Impersonation', 'My Profile', 'Switch Organization'],
  },
};

const button = (page, name) => page.getByRole('button', { name, exact: true }).last();
const chooseDistrict = (page) => page.getByRole('button', { name: 'Select' }).first().click();
const openMenu = (page, look) => button(page, look === 'ios' ? 'More' : 'Menu').click();

/** The rows of the open menu above "Help", which everybody has. */
async function rowsOf(page, more = []) {
  await button(page, 'Logout').click({ trial: true });
  const names = await page.evaluate(() =>
    [...document.querySelectorAll('button')]
      .filter((row) => !row.closest('[aria-hidden=true]') && row.getBoundingClientRect().x >= 0)
      .map((row) => row.getAttribute('aria-label') ?? row.textContent.replace(/\p{Co}/gu, '')),
  );
  return names.slice(0, names.indexOf('Help')).filter((name) => !more.includes(name));
}

async function expectPages(page, look, role, more) {
  const expected = pages[role];
  if (look === 'ios') {
    for (const tab of expected.tabs) await page.getByRole('tab', { name: tab }).waitFor();
    assert.equal(await page.getByRole('tab').count(), expected.tabs.length);
  }
  await openMenu(page, look);
  assert.deepEqual(await rowsOf(page, more), look === 'ios' ? expected.more : expected.menu);
}

for (const look of ['ios', 'android']) {
  for (const { role, email } of people.filter((person) => pages[person.role])) {
    test(`the pages of a ${role} (${look})`, async (t) => {
      const { page } = await openPhone(t, look, { as: email });
      if (role === 'system administrator') await chooseDistrict(page);
      else
        await page
          .getByRole('heading', { name: pages[role].menu[0].split(' ').at(-1) })
          .first()
          .waitFor();
      await expectPages(page, look, role);
      await button(page, 'Bulletin Board').or(button(page, 'Impersonation')).click();
    });
  }

  test(`somebody with several roles finds the pages of each (${look})`, async (t) => {
    const { email } = people.find(({ role }) => role.startsWith('several'));
    const { page } = await openPhone(t, look, { as: email });
    await chooseDistrict(page);
    const switches = ['Switch Role', 'Switch Organization'];
    await expectPages(page, look, 'administrator', switches);
    for (const [name, role] of [
      ['Employee', 'employee who only checks in'],
      ['Substitute', 'substitute without timesheets'],
    ]) {
      await button(page, 'Switch Role').click();
      if (look === 'ios') {
        await page.getByText(name, { exact: true }).last().click();
        await button(page, 'Done').click();
      } else await page.getByRole('radio', { name }).click();
      await page
        .getByRole('heading', { name: pages[role].menu[0].split(' ').at(-1) })
        .first()
        .waitFor();
      await expectPages(page, look, role, switches);
    }
  });
}
