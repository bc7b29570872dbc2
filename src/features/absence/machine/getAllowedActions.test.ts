/*
 * Checks how a question about an absence is answered from the person's rights, its days and its
 * shifts. One absence with a free and a taken day serves the table, whose rows hold the arguments
 * of the question as they are passed on. The last test asks with the same access in another role.
 */
import { DetailAction, ObjectAction } from '#/core/access/absenceRules';
import { ApprovalStatus, PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { now, setDate } from '#testing/clock';
import { getCanTakeAction } from './getAllowedActions';
import type { ParsedAbsence } from './loading/parseAbsence';

// The clock is set so that the days of the absence lie ahead, however late the tests are run.
beforeAll(() => setDate(now));

const permissions = [PermissionEnum.AbsVacSave];
const access = {
  isSysAdmin: false,
  permissionsByOrg: [
    {
      orgId: '1',
      permissions,
      permissionsByRole: [{ role: 'employee' as const, permissions, permissionRestrictions: [] }],
    },
  ],
};

/** An absence of two days next year, of which a substitute has taken the second. */
const days = ['2027-03-04', '2027-03-05'];
/**
 * Shift ids differ from the day ids, which are the dates themselves, so a lookup in the wrong
 * table would find nothing.
 */
const shifts = days.map((date) => ({ id: `shift ${date}`, startDate: date, startTimeLocal: `${date}T08:00:00` }));
const absence = {
  id: '1',
  approvalStatus: ApprovalStatus.NoApprovalRequired,
  isClosed: false,
  details: Object.fromEntries(
    days.map((date) => [date, { id: date, startDate: date, startTimeLocal: `${date}T08:00:00` }]),
  ),
  vacancies: { 5: { details: [shifts[0], { ...shifts[1], assignmentId: '9' }] } },
} as unknown as ParsedAbsence;
const withoutDays = { ...absence, details: {}, vacancies: {} };

const { RemoveDate } = DetailAction;
const ofEmployee = (of?: ParsedAbsence) => getCanTakeAction(of, '1', access, UserInterfaceType.EMPLOYEE_TYPE);

// The id 'new' is in no table, so the general rule decides. Asking for every day of an absence
// without days gives false, whereas without an absence the general rule answers again.
test.each([
  ['a free day can be removed', absence, [RemoveDate, 'absence', '2027-03-04'], true],
  ['a day that a substitute has taken cannot', absence, [RemoveDate, 'absence', '2027-03-05'], false],
  ['nor can every day then', absence, [RemoveDate, 'absence', undefined, true], false],
  ['its shift is judged by itself', absence, [RemoveDate, 'absenceVacancy', 'shift 2027-03-04'], true],
  ['a day to come is judged by the rights alone', absence, [RemoveDate, 'absence', 'new'], true],
  ['where there is no day, not every day can', withoutDays, [RemoveDate, 'absence', undefined, true], false],
  ['a new absence has no days to ask', undefined, [RemoveDate, 'absence', undefined, true], true],
  ['days can be added', undefined, [ObjectAction.AddDate, 'absence'], true],
] as [string, ParsedAbsence | undefined, Parameters<ReturnType<typeof getCanTakeAction>>, boolean][])(
  '%s',
  (_, of, question, isAllowed) => {
    expect(ofEmployee(of)(...question)).toBe(isAllowed);
  },
);

// The access lists rights for the employee role only, so the same person has none as an admin.
test('another role has its own rights', () => {
  const canTakeAction = getCanTakeAction(undefined, '1', access, UserInterfaceType.ADMIN_TYPE);
  expect(canTakeAction(ObjectAction.AddDate, 'absence')).toBe(false);
});
