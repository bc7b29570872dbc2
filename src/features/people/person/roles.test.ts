/*
 * Checks which role `firstRole` picks when the viewer holds a single right.
 */
import { OrgUserRole, PermissionEnum } from '#/core/api/schema.generated';
import { firstRole } from './roles';

test.each<[PermissionEnum, OrgUserRole | undefined]>([
  [PermissionEnum.AdminView, OrgUserRole.Administrator],
  [PermissionEnum.EmployeeView, OrgUserRole.Employee],
  [PermissionEnum.SubstituteView, OrgUserRole.ReplacementEmployee],
  [PermissionEnum.AbsVacView, undefined],
])('with the right %s alone, somebody with all roles is shown as %s', (held, role) => {
  // The person has all three roles, so the viewer's right alone decides; `AbsVacView` belongs to
  // none of the roles and gives undefined.
  const person = { isAdmin: true, isEmployee: true, isReplacementEmployee: true };
  expect(firstRole(person, (required) => Array.isArray(required) && required.includes(held))).toBe(role);
});
