/*
 * Checks the role tables without rendering anything. `read` puts a person through the same filters
 * as the drawer, first features and then permissions, and turns the result into one line of text.
 * The first set of cases compares whole menus of known people, and the second gives a person only
 * a few permissions to show what each one opens.
 */
import type { CanDo } from '#/core/access/useCanDo';
import type { PermissionEnum } from '#/core/api/schema.generated';
import type { RouteName } from '#/core/routes/routeParams';
import { menus } from '#testing/menus';
import { personOf } from '#testing/personOf';
import { makeNavigationFilter, permittedPages, permittedRows } from '../roleTables';
import { setRoleNavigationAndroid, setStructuredRoleNavigationAndroid } from './useAndroidRoleNavigation';

/** The menu with all groups unfolded, and the pages that it opens. */
function read({ canDo, ...person }: Parameters<typeof setRoleNavigationAndroid>[0] & { canDo: CanDo }) {
  const pages = permittedPages(setRoleNavigationAndroid(person).pages, canDo);
  const opened: RouteName[] = [];
  // A group is kept or dropped by its own conditions, and only then are its rows filtered. If none
  // of them were left, it would read as "Label ()", so an empty group shows up in the comparison.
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

test.each(menus)('$email as $role', async ({ email, role, organisation, menu, hidden = [] }) => {
  const { opened, pages, ...shown } = read(await personOf(email, role, organisation));
  expect(shown.menu).toBe(menu);
  // Pages that no row opens have to be listed as `hidden`, in the order of the page table.
  expect(pages.filter((page) => !opened.includes(page))).toEqual(hidden);
  // The other direction has no exceptions: a permitted row must have a permitted page.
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
  // One of the required permissions is enough here: `SUBSTITUTE_VIEW` alone brings "People", which
  // lists three.
  const canDo = (required: unknown) =>
    (required as PermissionEnum[]).some((one) => (held as readonly string[]).includes(one));
  // No features are passed to the filter, so the rows that depend on one, such as "Timesheets",
  // are missing from the expected menus.
  const person = { interfaceType, userAccess: null, navigationFilter: makeNavigationFilter([]), canDo };
  expect(read(person).menu).toBe(menu);
});
