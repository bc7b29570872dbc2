import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { Me } from '#/core/session/person';
import type { RootState } from '#/core/store/rootState';
import { can, getUserPermissionRestrictions, getUserPermissions, toUserAccess } from './permissions';
import { selectCanDo } from './useCanDo';

const { AbsVacView, AbsVacSave, AbsVacViewPayCode, EmployeeView } = PermissionEnum;
const restriction = (permission: PermissionEnum, ...values: (string | null)[]) => ({
  permission,
  restrictions: values.map((value) => ({ name: 'LeadTime', value })),
});

const me = {
  id: '1',
  isSystemAdministrator: false,
  user: {
    orgUsers: [
      {
        orgId: '10',
        administrator: {
          permissions: [AbsVacView, null, AbsVacViewPayCode],
          permissionRestrictions: [restriction(AbsVacSave, '1')],
        },
        employee: {
          permissions: [AbsVacSave, AbsVacView],
          permissionRestrictions: [restriction(AbsVacView, null), restriction(AbsVacSave, '2')],
        },
        substitute: null,
      },
      null,
      { orgId: '20', administrator: null, employee: null, substitute: { permissions: [EmployeeView] } },
    ],
  },
} as unknown as Me;
const userAccess = toUserAccess(me);
const { permissionsByOrg } = userAccess;

test('the access record keeps each organisation with its three roles', () => {
  expect(permissionsByOrg.map(({ orgId, permissions }) => [orgId, permissions])).toEqual([
    ['10', [AbsVacView, AbsVacViewPayCode, AbsVacSave]],
    ['20', [EmployeeView]],
  ]);
  expect(permissionsByOrg[1]?.permissionsByRole).toEqual([
    { role: 'admin', permissions: [], permissionRestrictions: [] },
    { role: 'employee', permissions: [], permissionRestrictions: [] },
    { role: 'substitute', permissions: [EmployeeView], permissionRestrictions: [] },
  ]);
});

test.each([
  ['everywhere in every role', undefined, undefined, [AbsVacView, AbsVacViewPayCode, AbsVacSave, EmployeeView]],
  ['everywhere in one role', undefined, 'employee', [AbsVacSave, AbsVacView]],
  ['in one organisation', '10', undefined, [AbsVacView, AbsVacViewPayCode, AbsVacSave]],
  ['in one organisation and role', '10', 'admin', [AbsVacView, AbsVacViewPayCode]],
  ['in an unknown organisation', '30', undefined, []],
] as const)('permissions %s', (_, orgId, role, expected) => {
  expect(getUserPermissions(permissionsByOrg, orgId, role)).toEqual(expected);
});

test.each([
  ['of one role', '10', 'employee', [restriction(AbsVacView, ''), restriction(AbsVacSave, '2')]],
  [
    'of all roles, joined by permission',
    '10',
    undefined,
    [restriction(AbsVacSave, '1', '2'), restriction(AbsVacView, '')],
  ],
  ['without an organisation', undefined, undefined, []],
] as const)('restrictions %s', (_, orgId, role, expected) => {
  expect(getUserPermissionRestrictions(permissionsByOrg, orgId, role)).toEqual(expected);
  expect(permissionsByOrg[0]?.permissionsByRole[0]?.permissionRestrictions).toEqual([restriction(AbsVacSave, '1')]);
});

const stateOf = (user: object) =>
  ({ user: { userAccess, interfaceType: null, selectedOrgUser: null, ...user } }) as unknown as RootState;
const employeeAt10 = { interfaceType: UserInterfaceType.EMPLOYEE_TYPE, selectedOrgUser: { orgId: '10' } };

test.each([
  ['any one permission is enough', employeeAt10, [[EmployeeView, AbsVacSave]], true],
  ['no permission is asked for', employeeAt10, [[]], false],
  ['it is held in another role', employeeAt10, [[AbsVacViewPayCode]], false],
  [
    'it is held in another role, and the role does not matter',
    employeeAt10,
    [[AbsVacViewPayCode], null, null, false],
    true,
  ],
  ['it is held in another organisation', { selectedOrgUser: { orgId: '10' } }, [[EmployeeView]], false],
  ['another organisation is asked about', { selectedOrgUser: { orgId: '10' } }, [[EmployeeView], '20'], true],
  ['neither organisation nor role is chosen', {}, [[EmployeeView]], true],
  ['the access is not loaded', { userAccess: null }, [[AbsVacView]], false],
  ['a system administrator asks for nothing', { userAccess: { ...userAccess, isSysAdmin: true } }, [[]], true],
])('when %s', (_, user, question, expected) => {
  const canDo = selectCanDo(stateOf(user)) as (...question: unknown[]) => boolean;
  expect(canDo(...question)).toBe(expected);
});

test('a rule of its own hears what is asked about, except from a system administrator', () => {
  const rule = jest.fn(() => false);
  expect(can(rule, permissionsByOrg, false, '10', 'admin', 'context')).toBe(false);
  expect(rule).toHaveBeenCalledWith(permissionsByOrg, false, '10', 'admin', 'context');
  rule.mockClear();
  expect(can(rule, permissionsByOrg, true)).toBe(true);
  expect(rule).not.toHaveBeenCalled();
});

test('the check stays the same until access, role or organisation change', () => {
  const first = selectCanDo(stateOf(employeeAt10));
  expect(selectCanDo(stateOf({ ...employeeAt10, hasRatedApp: true }))).toBe(first);
  expect(selectCanDo(stateOf({ ...employeeAt10, selectedOrgUser: { orgId: '20' } }))).not.toBe(first);
});
