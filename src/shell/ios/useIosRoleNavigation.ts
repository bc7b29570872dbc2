import { use } from 'react';
import { useMyUserAccess } from '#/core/access/useCanDo';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { UserContext } from '#/core/session/contexts';
import type { UserState } from '#/core/session/user';
import { useAppSelector } from '#/core/store/rootState';
import { type Conditions, enabledPages, type FilteredNavigationItem, type NavigationFilter } from '../roleTables';
import { useNavigationFilter } from '../useNavigationFilter';
import { ADMIN_DRAWER_MENU_ITEMS, ADMIN_PAGES, ADMIN_TABS } from './administrator';
import { EMPLOYEE_DRAWER_MENU_ITEMS, EMPLOYEE_PAGES, EMPLOYEE_TABS } from './employee';
import { SUBSTITUTE_DRAWER_MENU_ITEMS, SUBSTITUTE_PAGES, SUBSTITUTE_TABS } from './substitute';
import { SYS_ADMIN_DRAWER_MENU_ITEMS, SYS_ADMIN_PAGES, SYS_ADMIN_TABS } from './systemAdministrator';

interface Person extends Pick<UserState, 'interfaceType' | 'userAccess'> {
  navigationFilter: NavigationFilter;
  /** The routes of the tabs of the last session, while the server has not said what the person may do. */
  lastTabs?: readonly string[];
}

/** The pages, tabs and "More" rows of a person in the current role. */
export function setRoleNavigationIos({ interfaceType, userAccess, navigationFilter, lastTabs }: Person) {
  const tables = tablesOf(interfaceType, userAccess?.isSysAdmin);
  const pages = enabledPages(
    navigationFilter(tables.pages.map((page) => (lastTabs?.includes(page.name) ? forAll(page) : page))),
  );
  const tabs = lastTabs ? tables.tabs.filter(({ route }) => lastTabs.includes(route)).map(forAll) : tables.tabs;
  // A tab and its page may ask for different permissions.
  const hasPage = (item: FilteredNavigationItem<{ route: string }>) =>
    item.type === 'actionOnly' || pages.some((page) => page.name === item.value.route);
  return {
    pages,
    tabs: navigationFilter(tabs).filter(hasPage),
    drawerMenuItems: navigationFilter(tables.drawerMenuItems).filter(hasPage),
  };
}

const forAll = <Row extends Conditions>(row: Row): Row => ({ ...row, permission: undefined, predicate: undefined });

function tablesOf(interfaceType: UserState['interfaceType'], isSysAdmin = false) {
  if (isSysAdmin) {
    return { pages: SYS_ADMIN_PAGES, tabs: SYS_ADMIN_TABS, drawerMenuItems: SYS_ADMIN_DRAWER_MENU_ITEMS };
  }
  switch (interfaceType) {
    case UserInterfaceType.ADMIN_TYPE:
      return { pages: ADMIN_PAGES, tabs: ADMIN_TABS, drawerMenuItems: ADMIN_DRAWER_MENU_ITEMS };
    case UserInterfaceType.SUBSTITUTE_TYPE:
      return { pages: SUBSTITUTE_PAGES, tabs: SUBSTITUTE_TABS, drawerMenuItems: SUBSTITUTE_DRAWER_MENU_ITEMS };
    default:
      return { pages: EMPLOYEE_PAGES, tabs: EMPLOYEE_TABS, drawerMenuItems: EMPLOYEE_DRAWER_MENU_ITEMS };
  }
}

export function useIosRoleNavigation() {
  if (!isIos) throw new Error('useIosRoleNavigation called outside of ios');
  const interfaceType = useAppSelector((state) => state.user.interfaceType);
  const userAccess = useMyUserAccess();
  const isAnswered = use(UserContext) !== undefined && userAccess !== null;
  const last = useAppSelector((state) => state.lastTabs);
  const lastTabs = !isAnswered && last.role && last.role === interfaceType ? last.routes : undefined;
  const navigationFilter = useNavigationFilter();
  return { ...setRoleNavigationIos({ interfaceType, userAccess, navigationFilter, lastTabs }), isAnswered };
}
