/*
 * Checks in tables what the rules allow for one day, for a whole absence, and as the first day to
 * add. Each row states only how it departs from a plain case: a day tomorrow, neither filled nor
 * locked, with the usual permissions. listOf fills in the rest and puts it in the order that the
 * rules take. Dates are fixed, so the clock has to be fixed with them.
 */
import { ApprovalStatus, PermissionEnum } from '#/core/api/schema.generated';
import {
  canDoDetailAction,
  type DetailAction,
  getAllowedActionsByDetail,
  getAllowedObjectActions,
  getEarliestDateToAdd,
  type ObjectAction,
  type PermissionDetail,
} from './absenceRules';

const {
  AbsVacSave,
  AbsVacDelete,
  AbsVacAssign,
  AbsVacRemoveSub,
  AbsVacAssignPriorToApproval,
  AbsVacEditAssigned,
  AbsVacDeleteAssigned,
  AbsVacEditApproved,
  AbsVacEditPast,
  AbsVacEditPastSameDay,
  AbsVacEditVerified,
  AbsVacEditLocked,
  AbsVacEditSubTimes,
  AbsVacSavePayCode,
} = PermissionEnum;

// Ten in the morning lies after the start of thisMorning and before that of tomorrow. With a
// running clock, tomorrow would sooner or later count as past.
beforeAll(() => jest.useFakeTimers({ now: new Date('2027-03-10T10:00') }));
afterAll(() => jest.useRealTimers());

interface Circumstances {
  status?: ApprovalStatus;
  isClosed?: boolean;
  permissions?: PermissionEnum[];
  daysBack?: string;
  isSysAdmin?: boolean;
  isEmployee?: boolean;
  isApproved?: boolean;
}

/**
 * Enough for an ordinary day to come, so that any permission a row adds is the one under test.
 */
const usual = [AbsVacSave, AbsVacDelete, AbsVacAssign, AbsVacRemoveSub];

/**
 * A system administrator gets no permissions at all, which proves that the flag alone suffices.
 * daysBack adds only the limit, so a row must name AbsVacEditPast as well. An isApproved left
 * undefined is not the same as false: false alone holds up assigning.
 */
const listOf = ({ status, isClosed, permissions = [], daysBack, isSysAdmin, isEmployee, isApproved }: Circumstances) =>
  [
    status ?? ApprovalStatus.NoApprovalRequired,
    isClosed ?? false,
    isSysAdmin ? [] : [...usual, ...permissions],
    daysBack ? [{ permission: AbsVacEditPast, restrictions: [{ name: 'Days', value: daysBack }] }] : [],
    isSysAdmin ?? false,
    isEmployee ?? false,
    isApproved,
  ] as const;

const tomorrow: PermissionDetail = {
  id: '1',
  type: 'absence',
  startTimeLocal: new Date('2027-03-11T08:00'),
  isFilled: false,
  lockedForExtracts: false,
};
const filled = { isFilled: true };
/**
 * Before today's midnight, so the permission for the same day does not help.
 */
const yesterday = { startTimeLocal: new Date('2027-03-09T08:00') };
/**
 * Two hours before now but after midnight, so it counts as begun and not as past.
 */
const thisMorning = { startTimeLocal: new Date('2027-03-10T08:00') };
const verified = { verifiedAtUtc: new Date('2027-03-09T20:00') };

// Rows that differ in one permission stand together. A limit of '0' puts the first day at today's
// midnight; yesterday at eight lies before it, so even AbsVacEditPast does not open that day.
test.each<[string, DetailAction, Partial<PermissionDetail>, Circumstances, boolean]>([
  ['a day to come', 'EditDateTimes', {}, {}, true],
  ['a day that a substitute has taken', 'EditDateTimes', filled, {}, false],
  ['such a day, with the permission', 'RemoveDate', filled, { permissions: [AbsVacEditAssigned] }, true],
  ['its reason, which is nothing to the substitute', 'EditReason', filled, {}, true],
  ['a day that has begun', 'EditDateTimes', thisMorning, {}, false],
  ['such a day, with the permission', 'EditDateTimes', thisMorning, { permissions: [AbsVacEditPastSameDay] }, true],
  ['a past day', 'EditReason', yesterday, { permissions: [AbsVacEditPastSameDay] }, false],
  ['a past day, with the permission', 'EditReason', yesterday, { permissions: [AbsVacEditPast] }, true],
  ['a past day beyond the limit', 'EditReason', yesterday, { permissions: [AbsVacEditPast], daysBack: '0' }, false],
  ['a verified day', 'EditReason', verified, {}, false],
  ['a verified day, with the permission', 'EditReason', verified, { permissions: [AbsVacEditVerified] }, true],
  ['a locked day', 'EditReason', { lockedForExtracts: true }, { permissions: [AbsVacEditVerified] }, false],
  ['a locked day as its keeper', 'EditReason', { lockedForExtracts: true }, { permissions: [AbsVacEditLocked] }, true],
  ['an approved day', 'EditDateTimes', {}, { status: ApprovalStatus.Approved }, false],
  ['a denied day, to hand it in again', 'EditDateTimes', {}, { status: ApprovalStatus.Denied }, true],
  ['a cancelled day', 'EditDateTimes', {}, { status: ApprovalStatus.Cancelled, isSysAdmin: true }, false],
  ['a closed day', 'EditDateTimes', {}, { isClosed: true, isSysAdmin: true }, false],
  ['everything as a system administrator', 'RemoveDate', { ...yesterday, ...filled }, { isSysAdmin: true }, true],
  ["a shift's own times", 'EditDateTimes', { type: 'absenceVacancy' }, {}, false],
  [
    'the same, with the permission',
    'EditDateTimes',
    { type: 'absenceVacancy' },
    { permissions: [AbsVacEditSubTimes] },
    true,
  ],
  ['a pay code', 'EditPayCode', {}, {}, false],
  ['a pay code, with the permission', 'EditPayCode', filled, { permissions: [AbsVacSavePayCode] }, true],
  ['a substitute for an approved day', 'AssignSub', {}, { status: ApprovalStatus.Approved }, true],
  ['a substitute for a denied day', 'AssignSub', {}, { status: ApprovalStatus.Denied }, false],
  ['a substitute before approval', 'Prearrange', {}, { isApproved: false }, false],
  [
    'the same, with the permission',
    'Prearrange',
    {},
    { isApproved: false, permissions: [AbsVacAssignPriorToApproval] },
    true,
  ],
  ['another substitute', 'ReassignSub', filled, {}, true],
  ['another substitute where there is none', 'ReassignSub', {}, {}, false],
  ['no substitute on a day whose work was verified', 'RemoveSub', { ...filled, ...verified }, {}, false],
])('%s: %s', (_, action, day, circumstances, expected) => {
  const list = listOf(circumstances);
  const detail = { ...tomorrow, ...day };
  const [status, isClosed, permissions, restrictions, isSysAdmin, isEmployee, isApproved] = list;
  // canDoDetailAction takes the same values in another order, with the status after isEmployee.
  // Both ways of asking must give the same answer.
  const asked = [isClosed, permissions, restrictions, isSysAdmin, isEmployee, status, isApproved] as const;
  expect(getAllowedActionsByDetail([detail], ...list)['1']?.includes(action)).toBe(expected);
  expect(canDoDetailAction(action, detail, detail.type, ...asked)).toBe(expected);
});

test('days that are not saved yet are judged together', () => {
  // Without ids both days share one entry, which keeps only what each of them allows. Tomorrow
  // alone allows Prearrange; yesterday allows nothing, so together they leave one empty list.
  const days = [tomorrow, { ...tomorrow, ...yesterday }].map((day) => ({ ...day, id: undefined }));
  expect(Object.values(getAllowedActionsByDetail([days[0] as PermissionDetail], ...listOf({})))[0]).toContain(
    'Prearrange',
  );
  expect(Object.values(getAllowedActionsByDetail(days, ...listOf({})))).toEqual([[]]);
});

/**
 * ChangeSubNeeded is left out because the usual permissions do not include the one it needs. The
 * order is that of ObjectAction, as toEqual compares the lists in order.
 */
const every: ObjectAction[] = ['AddDate', 'Edit', 'Delete', 'EditNotesToAdmin', 'EditAdminComments', 'EditNotesToSub'];
const without = (...actions: ObjectAction[]) => every.filter((action) => !actions.includes(action));
const filledDay = { ...tomorrow, ...filled };

// Editing needs one day that can still be described, deleting needs all days free. So an absence
// partly over loses Delete alone, while one wholly over keeps AddDate, which is judged without a
// day.
test.each<[string, PermissionDetail[], Circumstances, ObjectAction[]]>([
  ['a new one', [], {}, every],
  ['one of an employee', [tomorrow], { isEmployee: true }, without('EditAdminComments')],
  ['one that is partly over', [{ ...tomorrow, ...yesterday }, tomorrow], {}, without('Delete')],
  ['one that is over', [{ ...tomorrow, ...yesterday }], {}, ['AddDate']],
  ['a filled one', [filledDay], {}, without('Delete')],
  ['a filled one, with the permission', [filledDay], { permissions: [AbsVacDeleteAssigned] }, every],
  ['an approved one', [tomorrow], { status: ApprovalStatus.Approved }, []],
  [
    'an approved one, with the permission',
    [tomorrow],
    { status: ApprovalStatus.Approved, permissions: [AbsVacEditApproved] },
    without('Delete'),
  ],
  ['a closed one', [tomorrow], { isClosed: true }, []],
])('what may be done with %s', (_, days, circumstances, expected) => {
  expect(getAllowedObjectActions(days, ...listOf(circumstances))).toEqual(expected);
});

// With the limit '7', the tenth less seven days gives the third at midnight. The last row keeps
// that limit, yet a system administrator is not bound by it.
test.each<[string, Circumstances, string | undefined]>([
  ['today', {}, '2027-03-10T00:00'],
  ['any day', { permissions: [AbsVacEditPast] }, undefined],
  ['a week ago', { permissions: [AbsVacEditPast], daysBack: '7' }, '2027-03-03T00:00'],
  ['any day for a system administrator', { isSysAdmin: true, daysBack: '7' }, undefined],
])('the first day that may be added is %s', (_, circumstances, expected) => {
  const [, , permissions, restrictions, isSysAdmin] = listOf(circumstances);
  // An expected undefined passes through as it is, and does not become an invalid date.
  expect(getEarliestDateToAdd(permissions, restrictions, isSysAdmin)).toEqual(expected && new Date(expected));
});
