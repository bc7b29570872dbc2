/*
 * Tells which roles the signed-in person can choose from, and whether there is more than one role
 * or administered organisation to switch between.
 */
import { UserInterfaceType } from '#/core/constants/interface';
import { selectUser, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';

/**
 * The options appear in this order, whatever the order of the available roles in the store.
 */
export const USER_ROLES_OPTS = [
  { value: UserInterfaceType.ADMIN_TYPE, label: t('admin') },
  { value: UserInterfaceType.SUBSTITUTE_TYPE, label: t('substitute') },
  { value: UserInterfaceType.EMPLOYEE_TYPE, label: t('employee') },
] as const;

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
