import { OrgUserRole, PermissionEnum } from '#/core/api/schema.generated';
import { ADMIN_PEOPLE_LIST_ROUTE, PERSON_ROUTE } from '#/core/routes/routeNames';

/** The roles by which the people list is narrowed. A row with a permission is only for those who have it. */
export const adminPeopleSelectorRoles = [
  { value: null, label: 'All', permission: null },
  { value: OrgUserRole.Administrator, label: 'Admin', permission: PermissionEnum.AdminView },
  { value: OrgUserRole.Employee, label: 'Employees', permission: PermissionEnum.EmployeeView },
  { value: OrgUserRole.ReplacementEmployee, label: 'Subs', permission: PermissionEnum.SubstituteView },
] as const;

export const adminPeopleFilterOptions = [
  { value: true, label: 'Active' },
  { value: false, label: 'Inactive' },
  { value: 'all', label: 'All' },
] as const;

/** The routes on which the search of the people list is kept. */
export const peopleActiveRoutes: readonly string[] = [ADMIN_PEOPLE_LIST_ROUTE, PERSON_ROUTE];
