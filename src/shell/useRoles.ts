import { USER_ROLES_OPTS } from '#/core/constants/forms';
import { UserInterfaceType } from '#/core/constants/interface';
import { selectUser, useAppSelector } from '#/core/store/rootState';

/** The roles and organisations between which the signed-in person can switch. */
export function useRoles() {
  const { interfaceType: role, availableInterfaceTypes, availableAdminOrgUsers } = useAppSelector(selectUser);
  return {
    role,
    options: USER_ROLES_OPTS.filter(({ value }) => availableInterfaceTypes.includes(value)),
    canSwitchRole: availableInterfaceTypes.length > 1,
    canSwitchOrganisation: role === UserInterfaceType.ADMIN_TYPE && availableAdminOrgUsers.length > 1,
  };
}
