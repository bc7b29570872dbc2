/*
 * Visits the pages of the menu as each person, in both looks, and compares the menu itself with
 * the lists in testing/menus.js. The visits say which organisation or role is taken on, the shell
 * of a look reads and opens its menu, and checkPage judges each page that comes up. All visits of
 * one person share a phone and follow one another, so each starts from the role and page that the
 * one before has left. Two further tests look at the room kept free at the phone's edges, and at
 * the tabs shown after a restart.
 */
import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { people } from '../backend/people.js';
import { menus } from '../testing/menus.js';
import { checkAccessibility } from './accessibility.mjs';
import { findCrowdedTexts } from './enlargedText.mjs';
import { findSoon, looks, openPhone, signIn } from './phone.mjs';

/**
 * Taken by position, so the order in people.js counts. The visits are later matched to a person by
 * identity, not by name.
 */
const [administrator, employee, substitute, several, systemAdministrator] = people;

/** In which role and organisation each person is visited, and what the menu offers there beside its pages. */
const visits = [
  { person: administrator },
  { person: employee },
  { person: substitute },
  {
    person: several,
    organisation: 'Birchwood Community Schools',
    ios: 'Switch Role, Switch Organization, Help',
    android: 'Switch Organization, Switch Role, Help',
  },
  { person: several, role: 'Employee', ios: 'Switch Role, Help', android: 'Switch Role, Help' },
  { person: several, role: 'Substitute', ios: 'Switch Role, Help', android: 'Switch Role, Help' },
  {
    person: systemAdministrator,
    organisation: 'Cedar Valley School District',
    ios: 'Impersonation, Switch Organization, Help',
    android: 'Impersonation, Switch Organization, Help',
  },
];

/** What stands on top of a page where that isn't its name in the menu. */
const titles = {
  Home: 'Today',
  Add: 'Add new',
  Approve: /^(Approvals|Time sheet approvals)$/,
  Verify: 'Verify Sub Assignments',
  List: 'Timesheets',
  People: /^(All Employees|People)$/,
  Profile: /^(Alice|Tom|Sara|Grace|Victor) /,
  'Edit Profile': 'My Profile',
  'Time clock': 'Time Clock',
  'Check in': 'Check In',
  Absence: 'Create Absence',
  Assignments: 'Available Assignments',
  Schedule: 'My Schedule',
  Availability: 'My Availability',
  'Manage Availability': 'My Availability',
  'My Barcode': 'Please scan barcode at a kiosk',
};
/** These are no headings. */
const plainTitles = ['Today', 'Please scan barcode at a kiosk'];

/** These open a dialog, or the browser. */
const withoutPage = ['Impersonation', 'Switch Role', 'Switch Organization', 'Help'];

/**
 * Exact, because a loose search for 'Profile' would find 'Edit Profile' as well.
 */
const button = (page, name) => page.getByRole('button', { name, exact: true });

/**
 * The page in front is the one of this name, with everything that it shows; a screen reader can follow it, and its texts
 * have room.
 */
async function checkPage(page, name) {
  const title = titles[name] ?? name;
  // A title that is a pattern is never among the plain ones, so it is looked for as a heading.
  const heading = plainTitles.includes(title)
    ? page.getByText(title, { exact: true })
    : page.getByRole('heading', { name: title, exact: true });
  await heading.first().waitFor();
  // Only visible indicators count, so when one disappears the next takes its place in the locator.
  // The wait ends when none is left, and at once if there never was one.
  await page.getByTestId('loading_indicator').filter({ visible: true }).first().waitFor({ state: 'hidden' });
  // Counting doesn't wait, so it says something only after loading has ended.
  assert.equal(await button(page, 'Try again').count(), 0, `${name} could not be loaded`);
  // A page that opens scrolled down has its title above the window, where y is negative.
  assert.ok((await heading.first().boundingBox()).y >= 0, `${name} opens below its title`);
  await checkAccessibility(page);
  // Tries again while texts still settle. If some stay crowded, the failure lists them.
  await findSoon(() => findCrowdedTexts(page), []);
}

async function namesOf(page, role) {
  // The snapshot has lines such as - tab "Home" and - tab "List", which become 'Home, List' for
  // the role tab. Elements without a name are left out.
  const lines = await page.locator('body').ariaSnapshot();
  return [...lines.matchAll(new RegExp(`- ${role} "([^"]+)"`, 'g'))].map(([, name]) => name).join(', ');
}

/** The rows of the open menu, without what stands above it and below: those that open pages, then the others. */
async function readMenu(page) {
  const names = await namesOf(page, 'button');
  // Cuts by the text around the rows: 'Close, From Cedar Valley, Home, Help, Logout, Terms' loses
  // all up to the last sender, then all from Logout on, and leaves 'Home, Help'.
  const rows = names
    .replace(/^.*From [^,]+, /, '')
    .split(', Logout')[0]
    .split(', ');
  const others = rows.filter((name) => withoutPage.includes(name));
  // Gives for example 'Home, List | Help'. A row that nobody expects lands in the first part and
  // so fails the comparison.
  return [rows.filter((name) => !others.includes(name)), others].map((part) => part.join(', ')).join(' | ');
}

/**
 * Turns 'Absence (Add, List), Home' into 'Absence, Add, List, Home', the order in which the
 * unfolded menu shows its rows.
 */
const unfold = (menu) => menu.replaceAll(' (', ', ').replaceAll(')', '');

/**
 * Both looks offer the same members, so the test below needs no cases of its own. The functions
 * check and openPages expect the menu to be open already.
 */
const shells = {
  ios: {
    menu: 'More',
    // The menu is complete as soon as the server has said what the person may do.
    async check(page, { tabs, more }, others) {
      // The unread number depends on the data, so 'Notifications, 3 unread' is compared as
      // 'Notifications'.
      await findSoon(async () => (await namesOf(page, 'tab')).replace(/, \d+ unread/, ''), tabs);
      await findSoon(() => readMenu(page), `${more} | ${others}`);
    },
    // Each page replaces the menu, which is opened again for the next row.
    async openPages(page, { tabs, more }) {
      for (const name of more.split(', ')) {
        await button(page, name).click();
        await checkPage(page, name);
        await button(page, 'More').click();
      }
      // Splitting an empty text gives one empty name, whose pattern would match any tab, so it is
      // dropped.
      for (const name of tabs.split(', ').filter(Boolean)) {
        // Only the beginning has to match, since an unread number may follow the name.
        const tab = page.getByRole('tab', { name: new RegExp(`^${name}`) }).last();
        await tab.click();
        await findSoon(() => tab.getAttribute('aria-selected'), 'true');
        await checkPage(page, name);
      }
    },
    async chooseRole(page, role) {
      await page.getByRole('option', { name: role }).click();
      await button(page, 'Done').click();
    },
  },
  android: {
    menu: 'Menu',
    async check(page, { menu }, others) {
      const folded = page.getByRole('button', { expanded: false });
      await findSoon(
        async () => {
          // An unfolded group no longer matches, so the first folded one is a different one each
          // time, until none is left. Standing inside the repeated read, this also catches groups
          // that come late.
          while ((await folded.count()) > 0) await folded.first().click();
          return readMenu(page);
        },
        `${unfold(menu)} | ${others}`,
      );
    },
    async openPages(page, { menu }) {
      // Nothing is unfolded here: the rows within groups can be reached because check has opened
      // them before.
      const names = unfold(menu).split(', ');
      for (const [index, name] of names.entries()) {
        // Absences and timesheets are both approved.
        const row = button(page, name).nth(names.slice(0, index).filter((other) => other === name).length);
        // Only a group has this attribute, whether open or not. Pressing it would fold its rows
        // away instead of opening a page.
        const isGroup = (await row.getAttribute('aria-expanded')) !== null;
        if (isGroup) continue;
        await row.click();
        await checkPage(page, name);
        await button(page, 'Menu').last().click();
      }
      // The last round has left the menu open, and the next visit begins by pressing its button.
      await page.keyboard.press('Escape');
    },
    chooseRole: (page, role) => page.getByRole('radio', { name: role }).click(),
  },
};

describe('everybody finds exactly the pages of the role', { concurrency: 4 }, () => {
  for (const look of looks) {
    const { menu, check, openPages, chooseRole } = shells[look];
    for (const person of people) {
      test(`${person.name}, ${person.role} (${look})`, async (t) => {
        // What has room with the largest text has room with any.
        const { page } = await openPhone(t, look, { as: person.email, textScale: 2 });
        // The key is the look itself, so in iOS the others come from the visit's ios text, or are
        // just Help where it has none.
        for (const { organisation, role, [look]: others = 'Help' } of visits.filter((one) => one.person === person)) {
          // 'Employee' is compared as 'EMPLOYEE'. Without a role the empty text fits all, and the
          // person's first menu is taken.
          const isMenu = (one) => one.email === person.email && one.role.startsWith(role?.toUpperCase() ?? '');
          const expected = menus.find(isMenu);
          if (organisation) {
            // Two steps up from the name lies the row that also holds its Select button.
            const row = page.getByText(organisation).locator('../..');
            await row.getByRole('button', { name: 'Select' }).click();
          }
          if (role) {
            await button(page, menu).click();
            await button(page, 'Switch Role').click();
            await chooseRole(page, role);
          }
          await button(page, menu).click();
          await check(page, expected, others);
          await openPages(page, expected);
        }
      });
    }
  }
});

for (const look of looks) {
  test(`urgent posts and pages keep clear of what the phone draws over them (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look);
    // Leaves one urgent post, so that the locator below finds a single button.
    for (const post of backend.district.where('Post', { isUrgent: true }).slice(1)) post.isUrgent = false;
    await signIn(page, substitute.email);

    const post = page.getByRole('button', { name: /From Cedar Valley/ });
    const title = page.getByRole('heading', { name: 'Available Assignments' });
    const measure = async () => {
      await post.waitFor();
      const { y } = await post.boundingBox();
      // The distance between post and title is kept apart from the post's own height on the
      // screen, so that each can be checked alone.
      return { above: y, below: (await title.boundingBox()).y - y };
    };
    const { below } = await measure();
    const phone = await page.context().newCDPSession(page);
    // Sets what the browser reports as safe area, which pages read in their styles. It needs a
    // Chromium browser.
    await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 50, bottom: 40 } });
    await page.reload();
    // The post moves down to 50 while its distance to the title stays, so the inset is added once
    // and not again beneath the post.
    await findSoon(measure, { above: 50, below });

    await page.getByText('No filters applied').click();
    // The page comes to rest.
    await button(page, 'Apply').click({ trial: true });
    const { y, height } = await button(page, 'Apply').boundingBox();
    // On the iOS screen of 812 the button must end at 772 or higher, on the Android one of 780 at
    // 740.
    assert.ok(y + height <= page.viewportSize().height - 40);
  });
}

test('a start shows the tabs of the last session, until the server says otherwise (ios)', async (t) => {
  const { page, backend } = await openPhone(t, 'ios', { as: employee.email });
  await page.getByRole('tab', { name: 'Time clock' }).waitFor();
  // The tabs must be stored before the reload, or there would be nothing to show from the last
  // session.
  await page.waitForFunction(() => JSON.stringify(localStorage).includes('lastTabs'));
  const tabs = await namesOf(page, 'tab');
  backend.control({ gone: true });
  await page.reload();
  // The stored tabs come back without an unread number, so it is taken out of the expected text.
  await findSoon(() => namesOf(page, 'tab'), tabs.replace(/, \d+ unread/, ''));
});
