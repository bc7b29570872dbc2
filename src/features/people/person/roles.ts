import type { CanDo } from '#/core/access/useCanDo';
import { OrgUserRole, PermissionEnum } from '#/core/api/schema.generated';
import { t } from '#/core/text';

interface Roles {
  isAdmin: boolean;
  isEmployee: boolean;
  isReplacementEmployee: boolean;
}

/** What a person may be in an organisation, in the order in which it is shown, and who may see it. */
export const roles = [
  {
    value: OrgUserRole.Administrator,
    flag: 'isAdmin',
    label: t('Administrator'),
    permission: PermissionEnum.AdminView,
  },
  { value: OrgUserRole.Employee, flag: 'isEmployee', label: t('Employee'), permission: PermissionEnum.EmployeeView },
  {
    value: OrgUserRole.ReplacementEmployee,
    flag: 'isReplacementEmployee',
    label: t('substitute'),
    permission: PermissionEnum.SubstituteView,
  },
] as const;

export type Role = (typeof roles)[number]['value'];

export const rolesOf = (person?: Roles | null) => roles.filter(({ flag }) => person?.[flag]);

export const canSee = (canDo: CanDo, role: Role) =>
  roles.some(({ value, permission }) => value === role && canDo([permission]));

/** As what a person's page shows somebody first, if at all: a role that the person has and the viewer may see. */
export const firstRole = (person: Roles, canDo: CanDo): Role | undefined =>
  rolesOf(person).find(({ value }) => canSee(canDo, value))?.value;
