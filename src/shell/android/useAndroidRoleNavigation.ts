/*
 * Chooses the page and menu tables for the current person and filters them. Two plain functions do
 * the work from a `Person`, so they can be tested without React, and two hooks feed them from the
 * store: one gives the navigator its pages, the other gives the drawer its rows. Both go through
 * `tablesOf`, so pages and rows come from the same role.
 */
import { useCanDo, useUserAccess, useUserInterfaceType } from '#/core/access/useCanDo';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import type { UserState } from '#/core/session/user';
import { type NavigationFilter, permittedRows, withFirstPage } from '../roleTables';
import { useNavigationFilter } from '../useNavigationFilter';
import { ADMIN_PAGES, ADMIN_STRUCTURED_ROUTES } from './administrator';
import { EMPLOYEE_PAGES, EMPLOYEE_STRUCTURED_ROUTES } from './employee';
import { SUB_STRUCTURED_ROUTES, SUBSTITUTE_PAGES } from './substitute';
import { SYSADMIN_PAGES, SYSADMIN_STRUCTURED_ROUTES } from './systemAdministrator';

interface Person extends Pick<UserState, 'interfaceType' | 'userAccess'> {
  navigationFilter: NavigationFilter;
}

/** The pages of a person in the current role. */
export const setRoleNavigationAndroid = ({ interfaceType, userAccess, navigationFilter }: Person) => ({
  pages: navigationFilter(tablesOf(interfaceType, userAccess?.isSysAdmin).pages),
});

/** The drawer's rows. A group filters its own. */
export const setStructuredRoleNavigationAndroid = ({ interfaceType, userAccess, navigationFilter }: Person) =>
  navigationFilter(tablesOf(interfaceType, userAccess?.isSysAdmin).routes);

/**
 * A system administrator gets that role's tables whatever the interface type says. With
 * `userAccess` still null the flag arrives as undefined and counts as false.
 */
function tablesOf(interfaceType: UserState['interfaceType'], isSysAdmin = false) {
  if (isSysAdmin) return { pages: SYSADMIN_PAGES, routes: SYSADMIN_STRUCTURED_ROUTES };
  switch (interfaceType) {
    case UserInterfaceType.ADMIN_TYPE:
      return { pages: ADMIN_PAGES, routes: ADMIN_STRUCTURED_ROUTES };
    case UserInterfaceType.SUBSTITUTE_TYPE:
      return { pages: SUBSTITUTE_PAGES, routes: SUB_STRUCTURED_ROUTES };
    // Also taken for a null interface type, so there is a table for everyone.
    default:
      return { pages: EMPLOYEE_PAGES, routes: EMPLOYEE_STRUCTURED_ROUTES };
  }
}

const usePerson = (): Person => ({
  interfaceType: useUserInterfaceType(),
  userAccess: useUserAccess(),
  navigationFilter: useNavigationFilter(),
});

export function useAndroidRoleNavigation() {
  // `isIos` does not change while the app runs, so throwing ahead of the hooks does not disturb
  // their order.
  if (isIos) throw new Error('useAndroidRoleNavigation called outside of android');
  const person = usePerson();
  const { pages } = setRoleNavigationAndroid(person);
  return { pages: person.userAccess ? pages : withFirstPage(pages) };
}

/**
 * Checks permissions for the top rows only. The rows inside a group still carry their own
 * conditions and have to be filtered where the group is unfolded.
 */
export const useDrawerRoutes = () => permittedRows(setStructuredRoleNavigationAndroid(usePerson()), useCanDo());
