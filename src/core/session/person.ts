import type { GetMyUserAccessQuery } from '#/core/access/operations.generated';
import type { PermissionEnum } from '#/core/api/schema.generated';
import type { PickerSelectorType } from '#/core/constants/interface';

type Present<T> = NonNullable<T>;

/** Who the server answers for, as the user access query tells it. */
export type Me = Present<Present<GetMyUserAccessQuery['userAccess']>['me']>;
export type UserRecord = Present<Me['user']>;
/** A person's membership in one organisation. */
export type OrgUser = Present<Present<UserRecord['orgUsers']>[number]>;
/** The signed-in person, as the shared user context holds it. */
export type UserProfile = UserRecord & Pick<Me, 'isSystemAdministrator'>;

export interface PermissionRestriction {
  permission: PermissionEnum;
  restrictions: { name: string; value: string | null }[];
}

export interface RolePermissions {
  role: 'admin' | 'employee' | 'substitute';
  permissions: PermissionEnum[];
  permissionRestrictions: PermissionRestriction[];
}

export interface OrgPermissions {
  orgId: string;
  permissions: PermissionEnum[];
  permissionsByRole: RolePermissions[];
}

export interface UserAccess {
  me?: Me | null;
  permissionsByOrg: OrgPermissions[];
  isSysAdmin: boolean;
}

export interface UserPickerState {
  isOpen: boolean;
  type: PickerSelectorType | null;
}
