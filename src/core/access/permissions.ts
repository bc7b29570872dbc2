import type { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type {
  Me,
  OrgPermissions,
  OrgUser,
  PermissionRestriction,
  RolePermissions,
  UserAccess,
} from '#/core/session/person';

export type Role = RolePermissions['role'];

/** What a rule of its own is told: the access record, then the organisation and the role that are asked about. */
export type PermissionRule<Context> = (
  permissionsByOrg: readonly OrgPermissions[],
  isSysAdmin: boolean,
  orgId?: string | null,
  role?: Role,
  context?: Context,
) => boolean;

/** Any one of the permissions is enough. */
export type Requirement<Context> = readonly PermissionEnum[] | PermissionRule<Context>;

const roles: Record<UserInterfaceType, Role> = {
  [UserInterfaceType.ADMIN_TYPE]: 'admin',
  [UserInterfaceType.EMPLOYEE_TYPE]: 'employee',
  [UserInterfaceType.SUBSTITUTE_TYPE]: 'substitute',
};

export const resolveRoleFromUserInterfaceType = (interfaceType?: UserInterfaceType | null): Role | undefined =>
  interfaceType ? roles[interfaceType] : undefined;

const roleRecords = ({ administrator, employee, substitute }: OrgUser) =>
  [
    ['admin', administrator],
    ['employee', employee],
    ['substitute', substitute],
  ] as const;

/** The access record of the person for whom the server answers. */
export function toUserAccess(me?: Me | null): UserAccess {
  const orgUsers = me?.user?.orgUsers?.filter((orgUser) => orgUser !== null) ?? [];
  return {
    me,
    permissionsByOrg: orgUsers.map((orgUser) => {
      const permissionsByRole = roleRecords(orgUser).map(([role, record]) => ({
        role,
        permissions: record?.permissions?.filter((permission) => permission !== null) ?? [],
        permissionRestrictions: record?.permissionRestrictions ?? [],
      }));
      const permissions = [...new Set(permissionsByRole.flatMap((entry) => entry.permissions))];
      return { orgId: orgUser.orgId, permissions, permissionsByRole };
    }),
    isSysAdmin: me?.isSystemAdministrator ?? false,
  };
}

const setsByRecord = new WeakMap<readonly OrgPermissions[], Map<string, ReadonlySet<PermissionEnum>>>();

/** Menus and lists ask for every row, so each set is made once for an access record. */
function permissionSet(permissionsByOrg: readonly OrgPermissions[], orgId?: string | null, role?: Role) {
  const sets = setsByRecord.get(permissionsByOrg) ?? new Map<string, ReadonlySet<PermissionEnum>>();
  setsByRecord.set(permissionsByOrg, sets);

  const key = `${role ?? ''}/${orgId ?? ''}`;
  const known = sets.get(key);
  if (known) return known;

  const permissions = permissionsByOrg
    .filter((entry) => !orgId || entry.orgId === orgId)
    .flatMap((entry) =>
      role ? (entry.permissionsByRole.find((one) => one.role === role)?.permissions ?? []) : entry.permissions,
    );
  const made = new Set(permissions);
  sets.set(key, made);
  return made;
}

/** Without an organisation those of all, without a role those of all three. */
export const getUserPermissions = (permissionsByOrg: readonly OrgPermissions[], orgId?: string | null, role?: Role) => [
  ...permissionSet(permissionsByOrg, orgId, role),
];

/** Without a role, what the three roles restrict is joined by permission. */
export function getUserPermissionRestrictions(
  permissionsByOrg: readonly OrgPermissions[],
  orgId?: string | null,
  role?: Role,
) {
  const entries = permissionsByOrg.find((entry) => entry.orgId === orgId)?.permissionsByRole ?? [];
  if (role) {
    return convertPermissionRestrictions(entries.find((entry) => entry.role === role)?.permissionRestrictions ?? []);
  }
  const merged = new Map<PermissionEnum, PermissionRestriction>();
  for (const { permission, restrictions } of entries.flatMap((entry) => entry.permissionRestrictions)) {
    const earlier = merged.get(permission)?.restrictions ?? [];
    merged.set(permission, { permission, restrictions: [...earlier, ...restrictions] });
  }
  return convertPermissionRestrictions([...merged.values()]);
}

export const convertPermissionRestrictions = (list: readonly PermissionRestriction[]) =>
  list.map(({ permission, restrictions }) => ({
    permission,
    restrictions: restrictions.map(({ name, value }) => ({ name, value: value ?? '' })),
  }));

/** A system administrator may do everything. */
export function can<Context>(
  required: Requirement<Context>,
  permissionsByOrg: readonly OrgPermissions[],
  isSysAdmin: boolean,
  orgId?: string | null,
  role?: Role,
  context?: Context,
) {
  if (isSysAdmin) return true;
  if (typeof required === 'function') return required(permissionsByOrg, isSysAdmin, orgId, role, context);
  const held = permissionSet(permissionsByOrg, orgId, role);
  return required.some((permission) => held.has(permission));
}
