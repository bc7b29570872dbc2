/*
 * Builds people of different roles and organisations and checks which names the iOS tables put in
 * their tab bar and "More" drawer. The expected names are joined in order, so moving a row fails
 * as surely as dropping one.
 */
import { menus } from '#testing/menus';
import { personOf } from '#testing/personOf';
import { type FilteredNavigationItem, permittedRows } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';
import { setRoleNavigationIos } from './useIosRoleNavigation';

test.each(menus)('$email as $role', async ({ email, role, organisation, tabs, more }) => {
  const { canDo, ...person } = await personOf(email, role, organisation);
  const navigation = setRoleNavigationIos(person);
  // Takes tabs and drawer rows alike, and applies the permissions that the navigation filter
  // leaves unchecked.
  const namesOf = (rows: FilteredNavigationItem<TabRow | DrawerRow>[]) =>
    permittedRows(rows, canDo)
      .map(({ value }) => value.name)
      .join(', ');
  expect(namesOf(navigation.tabs)).toBe(tabs);
  expect(namesOf(navigation.drawerMenuItems)).toBe(more);
});

test.each([
  ['Cedar Valley School District', 'ADMIN_TIMESHEETS_V2'],
  ['Birchwood Community Schools', 'ADMIN_TIMESHEETS_STACK'],
])("an administrator's timesheets are those of %s", async (organisation, route) => {
  const person = await personOf('grace.okafor@cedarvalley.test', 'ADMIN_TYPE', organisation);
  const { pages, drawerMenuItems } = setRoleNavigationIos(person);
  expect(drawerMenuItems[0]?.value.route).toBe(route);
  // Exactly one page may carry this prefix: with both versions registered the list would have two
  // entries and fail.
  expect(pages.map(({ value }) => value.name).filter((name) => name.startsWith('ADMIN_TIMESHEETS'))).toEqual([route]);
});
