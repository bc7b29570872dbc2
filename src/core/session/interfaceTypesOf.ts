import { UserInterfaceType } from '#/core/constants/interface';
import type { OrgUser } from './person';

/** The roles of somebody with these memberships. A sign-in begins in the first. */
export const interfaceTypesOf = (orgUsers: readonly OrgUser[]) => [
  ...(orgUsers.some((orgUser) => orgUser.isAdmin) ? [UserInterfaceType.ADMIN_TYPE] : []),
  ...(orgUsers.some((orgUser) => orgUser.isEmployee) ? [UserInterfaceType.EMPLOYEE_TYPE] : []),
  ...(orgUsers.some((orgUser) => orgUser.isReplacementEmployee) ? [UserInterfaceType.SUBSTITUTE_TYPE] : []),
];
