import { getEarliestDateToAdd } from '#/core/access/absenceRules';
import { getUserPermissionRestrictions, getUserPermissions } from '#/core/access/permissions';
import type { UserAccess } from '#/core/session/person';

type Given = Pick<UserAccess, 'permissionsByOrg' | 'isSysAdmin'> & { orgId: string; role: 'admin' | 'employee' };

/** Since when days may be added to an absence; without a date, any day may. */
export const getPermissions = ({ orgId, role, permissionsByOrg, isSysAdmin }: Given) => ({
  earliestDateToAdd: getEarliestDateToAdd(
    getUserPermissions(permissionsByOrg, orgId, role),
    getUserPermissionRestrictions(permissionsByOrg, orgId, role),
    isSysAdmin,
  ),
});
