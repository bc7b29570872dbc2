import { use } from 'react';
import { currentPositionsOf, timeSettingOf } from '#/core/access/timeKeeping';
import { UserInterfaceType } from '#/core/constants/interface';
import { UserContext } from '#/core/session/contexts';
import type { OrgUser } from '#/core/session/person';
import { useAppSelector } from '#/core/store/rootState';
import { truthy } from '#/core/utils/typing';

const hasAsEmployee = (orgUser: OrgUser) =>
  orgUser.isEmployee && currentPositionsOf(orgUser).some(({ canViewTimesheets }) => canViewTimesheets);
const hasAsSubstitute = (orgUser: OrgUser) => orgUser.isReplacementEmployee && timeSettingOf(orgUser)?.timeIsTracked;

/**
 * The membership whose timesheets are shown: an administrator's selected one, everybody else's first that has any. List,
 * timesheet and submission all ask here, or one would open or submit another district's sheet.
 */
export function useTimesheetOwner(): OrgUser | undefined {
  const { interfaceType, selectedOrgUser } = useAppSelector((state) => state.user);
  const orgUsers = use(UserContext)?.orgUsers?.filter(truthy) ?? [];
  if (interfaceType === UserInterfaceType.ADMIN_TYPE) return selectedOrgUser ?? undefined;
  const isSubstitute = interfaceType === UserInterfaceType.SUBSTITUTE_TYPE;
  const [first, second] = isSubstitute ? [hasAsSubstitute, hasAsEmployee] : [hasAsEmployee, hasAsSubstitute];
  return orgUsers.find(first) ?? orgUsers.find(second) ?? orgUsers.find(({ isEmployee }) => isEmployee);
}
