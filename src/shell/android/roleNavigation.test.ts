import type { CanDo } from '#/core/access/useCanDo';
import type { PermissionEnum } from '#/core/api/schema.generated';
import type { RouteName } from '#/core/routes/routeParams';
import { personOf } from '#testing/personOf';
import { makeNavigationFilter, permittedPages, permittedRows } from '../roleTables';
import { setRoleNavigationAndroid, setStructuredRoleNavigationAndroid } from './useAndroidRoleNavigation';

const cedar = 'Cedar Valley School District';
const birchwood = 'Birchwood Community Schools';

/** The menu with all groups unfolded, and the pages that it opens. */
function read({ canDo, ...person }: Parameters<typeof setRoleNavigationAndroid>[0] & { canDo: CanDo }) {
  const pages = permittedPages(setRoleNavigationAndroid(person).pages, canDo);
  const opened: RouteName[] = [];
  const menu = permittedRows(setStructuredRoleNavigationAndroid(person), canDo).map(({ value }) => {
    const leaves =
      'multiroute' in value
        ? permittedRows(person.navigationFilter(value.subRoutes), canDo).map((leaf) => leaf.value)
        : [value];
    opened.push(...leaves.map(({ name }) => name));
    return 'multiroute' in value ? `${value.label} (${leaves.map(({ label }) => label).join(', ')})` : value.label;
  });
  return { menu: menu.join(', '), opened, pages: pages.map(({ name }) => name) };
}

test.each([
  [
    'alice.moreno@cedarvalley.test',
    'ADMIN_TYPE',
    cedar,
    'Home, Absence & Vacancy (Create Absence, Create Vacancy, Approve, Verify), Timesheets (Employee Check-In, List, Approve), People, Bulletin Board, Notifications, My Profile (Edit Profile, Notification Preferences)',
  ],
  [
    'tom.becker@cedarvalley.test',
    'EMPLOYEE_TYPE',
    cedar,
    'My Schedule, Create Absence, Time clock, My Barcode, Timesheets, Bulletin Board, My PTO Balances, Substitute preferences, Notifications, My Profile (Edit Profile, Notification Preferences)',
  ],
  [
    'clara.ramos@birchwood.test',
    'EMPLOYEE_TYPE',
    undefined,
    'My Schedule, Create Absence, Time clock, My Barcode, Timesheets, Bulletin Board, My PTO Balances, Substitute preferences, Notifications, My Profile (Edit Profile, Notification Preferences)',
  ],
  [
    'sara.lindgren@cedarvalley.test',
    'SUBSTITUTE_TYPE',
    undefined,
    'Assignments, My Schedule, Manage Availability, School Preferences, Time clock, Bulletin Board, Notifications, My Barcode, Timesheets, My Profile (Edit Profile, Notification Preferences), Device Settings',
  ],
  [
    'grace.okafor@cedarvalley.test',
    'ADMIN_TYPE',
    birchwood,
    'Home, Absence & Vacancy (Create Absence, Create Vacancy, Approve, Verify), People, Bulletin Board, Notifications, My Profile (Edit Profile, Notification Preferences)',
    'ADMIN_EMPLOYEE_CHECK_IN_ROUTE',
  ],
  [
    'grace.okafor@cedarvalley.test',
    'EMPLOYEE_TYPE',
    undefined,
    'My Schedule, Create Absence, Time clock, Check in, Bulletin Board, My PTO Balances, Substitute preferences, Notifications, My Profile (Edit Profile, Notification Preferences)',
  ],
  [
    'grace.okafor@cedarvalley.test',
    'SUBSTITUTE_TYPE',
    undefined,
    'Assignments, My Schedule, Manage Availability, School Preferences, Time clock, Bulletin Board, Notifications, My Barcode, My Profile (Edit Profile, Notification Preferences), Device Settings',
  ],
  ['victor.hale@velmora.test', 'ADMIN_TYPE', cedar, 'My Profile (Edit Profile)'],
] as const)('%s as %s', async (email, role, organisation, menu, ...hidden) => {
  const { opened, pages, ...shown } = read(await personOf(email, role, organisation));
  expect(shown.menu).toBe(menu);
  expect(pages.filter((page) => !opened.includes(page))).toEqual(hidden);
  expect(opened.filter((page) => !pages.includes(page))).toEqual([]);
});

const profile = 'My Profile (Edit Profile, Notification Preferences)';

test.each([
  ['ADMIN_TYPE', ['ABS_VAC_SAVE', 'ABS_VAC_VERIFY'], `Bulletin Board, Notifications, ${profile}`],
  [
    'ADMIN_TYPE',
    ['ABS_VAC_VIEW', 'SUBSTITUTE_VIEW'],
    `Home, Absence & Vacancy (Approve), People, Bulletin Board, Notifications, ${profile}`,
  ],
  ['EMPLOYEE_TYPE', ['ABS_VAC_VIEW'], `My Schedule, Bulletin Board, Notifications, ${profile}`],
  [null, ['EMPLOYEE_VIEW_BALANCES'], `My Schedule, Bulletin Board, My PTO Balances, Notifications, ${profile}`],
] as const)('%s with %s alone', (interfaceType, held, menu) => {
  const canDo = (required: unknown) =>
    (required as PermissionEnum[]).some((one) => (held as readonly string[]).includes(one));
  const person = { interfaceType, userAccess: null, navigationFilter: makeNavigationFilter([]), canDo };
  expect(read(person).menu).toBe(menu);
});
