/*
 * Chooses the tables of a role and filters them by the person's features into pages, tabs and
 * "More" rows. The hook collects the role, the access and the filter, and hands them to a plain
 * function that tests can call without rendering. Until the server has answered, the last
 * session's tabs are kept open if they belong to the same role; failing that, the first page is
 * opened up.
 */
import { useUserAccess, useUserInterfaceType } from '#/core/access/useCanDo';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import type { UserState } from '#/core/session/user';
import { type Conditions, type NavigationFilter, withFirstPage } from '../roleTables';
import { useNavigationFilter } from '../useNavigationFilter';
import { ADMIN_DRAWER_MENU_ITEMS, ADMIN_PAGES, ADMIN_TABS } from './administrator';
import { EMPLOYEE_DRAWER_MENU_ITEMS, EMPLOYEE_PAGES, EMPLOYEE_TABS } from './employee';
import { SUBSTITUTE_DRAWER_MENU_ITEMS, SUBSTITUTE_PAGES, SUBSTITUTE_TABS } from './substitute';
import { SYS_ADMIN_DRAWER_MENU_ITEMS, SYS_ADMIN_PAGES, SYS_ADMIN_TABS } from './systemAdministrator';
import { useLastTabs } from './useLastTabs';

interface Person extends Pick<UserState, 'interfaceType' | 'userAccess'> {
  navigationFilter: NavigationFilter;
}

/** The pages, tabs and "More" rows of a person in the current role. */
export function setRoleNavigationIos({ interfaceType, userAccess, navigationFilter }: Person) {
  // While the access is still null, isSysAdmin is undefined and falls back to false, so the role
  // alone decides.
  const { pages, tabs, drawerMenuItems } = tablesOf(interfaceType, userAccess?.isSysAdmin);
  return {
    pages: navigationFilter(pages),
    tabs: navigationFilter(tabs),
    drawerMenuItems: navigationFilter(drawerMenuItems),
  };
}

function tablesOf(interfaceType: UserState['interfaceType'], isSysAdmin = false) {
  // Comes before the role: a system administrator whose interface type is ADMIN_TYPE still gets
  // only the profile.
  if (isSysAdmin) {
    return { pages: SYS_ADMIN_PAGES, tabs: SYS_ADMIN_TABS, drawerMenuItems: SYS_ADMIN_DRAWER_MENU_ITEMS };
  }
  switch (interfaceType) {
    case UserInterfaceType.ADMIN_TYPE:
      return { pages: ADMIN_PAGES, tabs: ADMIN_TABS, drawerMenuItems: ADMIN_DRAWER_MENU_ITEMS };
    case UserInterfaceType.SUBSTITUTE_TYPE:
      return { pages: SUBSTITUTE_PAGES, tabs: SUBSTITUTE_TABS, drawerMenuItems: SUBSTITUTE_DRAWER_MENU_ITEMS };
    // A type that is neither of the two above, or not known yet, gets the employee's tables.
    default:
      return { pages: EMPLOYEE_PAGES, tabs: EMPLOYEE_TABS, drawerMenuItems: EMPLOYEE_DRAWER_MENU_ITEMS };
  }
}

export function useIosRoleNavigation() {
  if (!isIos) throw new Error('useIosRoleNavigation called outside of ios');
  const navigationFilter = useNavigationFilter();
  const lastTabs = useLastTabs();
  const userAccess = useUserAccess();
  const navigation = setRoleNavigationIos({
    interfaceType: useUserInterfaceType(),
    userAccess,
    navigationFilter: lastTabs ? keepOpen(lastTabs, navigationFilter) : navigationFilter,
  });
  // Remembered tabs count even as an empty list, since an empty array is truthy. Only with neither
  // access nor remembered tabs does the first page lose its permission; its feature condition has
  // already been applied by then.
  return userAccess || lastTabs ? navigation : { ...navigation, pages: withFirstPage(navigation.pages) };
}

/** Has the tabs with these routes and their pages stay, whatever is known of the person. */
const keepOpen =
  (routes: readonly string[], navigationFilter: NavigationFilter): NavigationFilter =>
  (rows) =>
    navigationFilter(
      rows.map((row) =>
        routes.includes(routeOf(row)) ? { ...row, permission: undefined, predicate: undefined } : row,
      ),
    );

/**
 * A tab's name is its label and its route stands apart, while a page has only a name, which is the
 * route. Falling back to the name lets one list of routes match both kinds of row.
 */
const routeOf = ({ name = '', route = name }: Conditions & { name?: string; route?: string }) => route;
