/*
 * Calls the selector with hand-made states, one row per role and situation, and compares each
 * choice flattened to "employeeId orgId".
 */
import { UserInterfaceType } from '#/core/constants/interface';
import type { RootState } from '#/core/store/rootState';
import { selectAbsenceOrgChoices } from './absenceOrgChoices';

/**
 * The second entry is no employee, so the employee row expects "1 a" and "3 c" without "2 b".
 */
const orgUsers = [
  { id: '1', orgId: 'a', isEmployee: true, organization: { name: 'Cedar Valley' } },
  { id: '2', orgId: 'b', isEmployee: false, organization: { name: 'Birchwood' } },
  { id: '3', orgId: 'c', isEmployee: true, organization: { name: 'Maple Grove' } },
];
const { ADMIN_TYPE, EMPLOYEE_TYPE, SUBSTITUTE_TYPE } = UserInterfaceType;

test.each([
  ['an employee, where she is one', EMPLOYEE_TYPE, undefined, ['1 a', '3 c']],
  ['an administrator, for the employee that was chosen', ADMIN_TYPE, '7', ['7 b']],
  ['an administrator who has chosen nobody', ADMIN_TYPE, undefined, []],
  ['a substitute', SUBSTITUTE_TYPE, undefined, []],
])('a new absence can be entered by %s', (_, interfaceType, employeeId, choices) => {
  // Organisation b is selected in each row, so choosing employee 7 gives "7 b"; for the employee
  // and the substitute that selection changes nothing.
  const state = {
    absenceV2: { type: 'waitingForParameters', employeeId },
    user: { interfaceType, selectedOrgUser: orgUsers[1], user: { orgUsers } },
  } as unknown as RootState;
  expect(selectAbsenceOrgChoices(state).map((choice) => `${choice.employeeId} ${choice.orgId}`)).toEqual(choices);
});
