/*
 * Asks the backend every GraphQL operation found under `src` and expects an answer without errors
 * or empty parts. Documents are parsed once, and each operation becomes a test that is sent with
 * the fragments it spreads and the variables it declares. Values come from a common set, which an
 * entry under the operation's name can add to or override. All tests share one backend, so what
 * one operation changes is there for the next, and the order of the files matters.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type DefinitionNode, Kind, type OperationDefinitionNode, parse, print, visit } from 'graphql';
import { ask } from './ask';
import { createBackend } from './createBackend';
import { people } from './people';

/**
 * The path is relative to the working directory, so the tests have to be started from the folder
 * that holds `src`.
 */
const definitions = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('operations.graphql'))
  .flatMap((file) => parse(readFileSync(join('src', file), 'utf8')).definitions);
/**
 * Fragments are left out here but stay in `definitions`, where `completeText` looks them up.
 */
const operations = definitions.filter((definition) => definition.kind === Kind.OPERATION_DEFINITION);

/**
 * The clock stands still, so that the fixed dates below keep their place before or after today.
 */
const backend = createBackend({ now: () => new Date('2026-03-04T10:00:00') });
const { district } = backend;
/**
 * Relies on the order of `people`: admin, employee, substitute. These are users; the members below
 * are the same people within an organisation, with other ids, and operations differ in which of
 * the two they want.
 */
const [admin, employee, substitute] = people.map(({ email }) => district.where('User', { loginEmail: email })[0]);
const memberOf = (user: { id: string }) => district.where('OrgUser', { userId: user.id })[0];
const [adminMember, employeeMember, substituteMember] = [admin, employee, substitute].map(memberOf);
const { orgId } = employeeMember;
const first = (type: string, values = {}) => district.where(type, { orgId, ...values })[0];
const day = '2026-03-12';

/**
 * At least three are needed: the first is read, updated and given an attachment, the second
 * deleted, the third hidden. Each has its own, so that a deletion does not take away what another
 * operation needs.
 */
const absences = district.where('Absence', { employeeId: employeeMember.id });
/**
 * Vacancies with no day assigned and every day after today. The operations below reach up to index
 * 5, so at least six must exist. Those that assign or delete a job use another one than
 * `openJobs[0]`, which is the usual `vacancyId`.
 */
const openJobs = district
  .where('Vacancy', { orgId })
  .filter(({ details }) =>
    details.every(
      (one: { assignmentId?: string; startDate: string }) => !one.assignmentId && one.startDate > district.today,
    ),
  );
/**
 * Two coming assignments, since two operations cancel one: `CancelAssignment` takes the first,
 * `CancelAbsenceVacancyAssignment` the other.
 */
const [assignment, otherAssignment] = district
  .where('Assignment', { employeeId: substituteMember.id })
  .filter(({ vacancyId }) => district.get('Vacancy', vacancyId).details[0].startDate > district.today);
/**
 * Undecided approvals, of which four are used. The first two are decided singly; the third and
 * fourth each serve a decision by list and a comment.
 */
const waiting = district.where('ApprovalState', { orgId }).filter(({ decisions }) => decisions.length === 0);
/**
 * Time is recorded for the second position, while absences use the first. The pay period below
 * follows from this position's contract.
 */
const position = district.get('Position', employeeMember.positionIds[1]);
const payPeriod = first('PayPeriod', {
  payCycleId: district.get('Contract', position.contractId).employeePayCycleId,
  startDate: '2026-03-01',
});

/**
 * The part that creating and updating an absence share: one full day that needs a replacement. The
 * caller adds who is absent, or the id and row version of an absence that exists.
 */
const absenceOn = (date: string) => ({
  details: [
    {
      date,
      dayPartId: 'FULL_DAY',
      plannedHoursPositionDetails: [],
      reasons: [{ absenceReasonId: first('AbsenceReason').id }],
    },
  ],
  vacancies: [
    {
      positionId: employeeMember.positionIds[0],
      details: [],
      needsReplacementDetails: [{ date, needsReplacement: true }],
    },
  ],
  payWithPayPeriodIdOverride: false,
  ignoreWarnings: true,
});
const newAbsence = { orgId, employeeId: employeeMember.id, ...absenceOn('2026-06-15') };
const job = {
  orgId,
  title: 'Choir',
  positionTypeId: first('PositionType').id,
  contractId: first('Contract').id,
  locationId: first('Location').id,
  workDayScheduleId: first('WorkDaySchedule').id,
  details: [
    {
      date: day,
      dayPartId: 'FULL_DAY',
      startTime: 28_800,
      endTime: 54_000,
      vacancyReasonId: first('VacancyReason').id,
    },
  ],
};
const work = {
  orgId,
  employeeId: employeeMember.id,
  positionId: position.id,
  locationId: position.locationIds[0],
  clockTimeUtc: '2026-03-04T16:00:00.000Z',
};
/**
 * Holds whole members. The operations that send it replace both with their ids, because GraphQL
 * refuses input fields that a type does not declare.
 */
const preference = { orgId, employee: employeeMember, substitute: substituteMember, replacementPoolType: 'FAVORITE' };
const pick = ({ id }: { id: string }) => ({ id });

/** What most operations are asked with. */
const usual: Record<string, unknown> = {
  now: district.today,
  date: district.today,
  fromDate: '2026-02-01',
  toDate: '2026-05-31',
  fromDateTime: '2025-07-01T05:00:00.000Z',
  positionFromDate: '2026-03-01',
  positionToDate: '2026-03-31',
  orgId,
  userId: substitute.id,
  employeeId: employeeMember.id,
  orgUserId: substituteMember.id,
  schoolYearId: first('SchoolYear', { isCurrentSchoolYear: true }).id,
  payPeriodId: payPeriod.id,
  contractId: first('Contract').id,
  locationId: first('Location').id,
  locationGroupId: first('LocationGroup').id,
  vacancyId: openJobs[0].id,
  postId: first('Post').id,
  assignmentId: assignment.id,
  preferenceId: 'FAVORITE',
  orgUserRole: 'EMPLOYEE',
  ignoreWarnings: true,
  limit: 100,
  offset: 0,
};

const approval = (index: number) => ({ approvalStateId: waiting[index].id });
/**
 * The sheet's id is the member's id followed directly by that of the pay period; `firstNote` finds
 * the sheet by the same id.
 */
const note = { timeSheetId: `${employeeMember.id}${payPeriod.id}`, note: 'Please check.', adminOnly: false };
/**
 * A function, because the note may only exist once another operation has saved it.
 */
const firstNote = () => district.get('TimeSheet', note.timeSheetId).notes[0].id;
/**
 * Looked up anew at each call, so that the row version is the present one and an entry already
 * deleted is not asked for again.
 */
const entry = () => district.where('TimeSheetEntry', { employeeId: employeeMember.id, payPeriodId: payPeriod.id })[0];
/**
 * Puts an attachment on the record so that there is one to delete. `push` returns the new length,
 * which is at least 1, so the expression yields the id '1'.
 */
const attach = (owner: { fileAttachments: object[] }) =>
  owner.fileAttachments.push({ id: '1', fileUploadId: first('FileUpload') }) && '1';

/** What an operation needs besides or instead. */
const particular: Record<string, () => object | Promise<object>> = {
  GetOrgConfigFeatureFlags: () => ({ id: orgId }),
  GetTimeSubmitLegalDisclaimer: () => ({ id: orgId }),
  ResetPassword: () => ({ resetPasswordInput: { ...pick(employee), orgId } }),
  GetAbsence: () => ({ id: absences[0].id }),
  GetProjectedAbsenceWithVacancies: () => ({ absence: newAbsence }),
  CreateAbsence: () => ({ absence: newAbsence }),
  // The row version is read when the test runs, not when the file loads. The day differs from that
  // of `newAbsence`, so the two do not meet on one date.
  UpdateAbsence: () => ({
    absence: { id: absences[0].id, rowVersion: absences[0].rowVersion, ...absenceOn('2026-06-16') },
  }),
  DeleteAbsence: () => ({ absenceId: absences[1].id }),
  HideAbsence: () => ({ absenceId: absences[2].id }),
  DeleteAbsenceFileAttachment: () => ({ absenceFileAttachmentId: attach(absences[0]) }),
  DeleteVacancyFileAttachment: () => ({ vacancyFileAttachmentId: attach(openJobs[0]) }),
  CreateAbsenceVacancyAssignment: () => ({
    assignment: { orgId, vacancyId: openJobs[1].id, employeeId: substituteMember.id },
  }),
  CancelAbsenceVacancyAssignment: () => ({
    assignment: { assignmentId: otherAssignment.id, rowVersion: otherAssignment.rowVersion },
  }),
  Approve: () => ({ approvalState: approval(0) }),
  Deny: () => ({ approvalState: approval(1) }),
  Comment: () => ({ approvalComment: { ...approval(2), comment: 'Why?' } }),
  ApproveTimeV2List: () => ({ approvalStateUpdateInput: [approval(2)] }),
  DenyTimeV2List: () => ({ approvalStateUpdateInput: [approval(3)] }),
  UpdateTimesheetV2ApprovalComment: () => ({ approvalComment: { ...approval(3), comment: 'Why?' } }),
  GetEmployeeAbsencesForContext: () => ({ id: absences[0].employeeId }),
  SaveAvailableTime: () => ({
    availableTime: { daysOfWeek: ['MONDAY'], userAvailabilityType: 'BEFORE', availableTime: 43_200 },
  }),
  SaveUnavailableTime: () => ({
    unavailableTime: { startTimeLocal: day, endTimeLocal: day, userAvailabilityType: 'NOT_AVAILABLE' },
  }),
  // The admin must have an unavailable time by now, or reading the id fails. `SaveUnavailableTime`
  // is asked as the admin too.
  DeleteUnavailableTime: () => ({ id: district.where('UserUnavailableTime', { userId: admin.id })[0].id }),
  GetEmployeeContractScheduleDates: () => ({ id: employeeMember.id }),
  // `work` brings a clock time, which is blanked here because the entry states its own start and
  // end.
  CreateTimeEntry: () => ({
    timeEntry: { ...work, clockTimeUtc: undefined, startDate: '2026-03-02', startTime: 54_900, endTime: 58_500 },
  }),
  UpdateTimeEntry: () => ({
    timeEntry: { id: entry().id, rowVersion: entry().rowVersion, startTime: 54_000, breakDuration: 10 },
  }),
  DeleteTimeEntry: () => ({ timeEntryId: entry().id }),
  QuickCreateTimeEntry: () => ({ quickCreate: { orgId, employeeId: employeeMember.id, startDate: '2026-03-04' } }),
  GetClockData: () => ({ userId: employee.id }),
  GetClockSubAssignments: () => ({ id: substitute.id }),
  CreateV2ClockEvent: () => ({ clockEvent: { ...work, action: 'CLOCK_IN' } }),
  // One hour after the time in `work`, with which `CreateV2ClockEvent` clocks in.
  CreateClockEvent: () => ({
    clockEvent: { ...work, intendedDirection: 'OUT', clockTimeUtc: '2026-03-04T17:00:00.000Z' },
  }),
  CreateMissingClockEventCorrection: () => ({
    timeEntryId: entry().id,
    exceptionReason: 'MISSED_CLOCK_OUT',
    correctedValue: `${entry().startDate}T23:00:00`,
    note: 'Forgotten',
  }),
  SubJobSearch: () => ({ id: substitute.id }),
  // Dismissing, undoing that and expressing interest all concern the same job, so that the undoing
  // has a rejection to find when it comes after the dismissal.
  DismissVacancy: () => ({ vacancyRejection: { vacancyId: openJobs[2].id, employeeId: substituteMember.id } }),
  UndoRejectVacancy: () => ({ vacancyUnrejection: { vacancyId: openJobs[2].id, employeeId: substituteMember.id } }),
  ExpressInterest: () => ({
    vacancyInterest: { vacancyId: openJobs[2].id, employeeId: substituteMember.id, interestRatingId: 'HIGH_INTEREST' },
  }),
  // Asks the search as the substitute and accepts its first result, so that the job is one on
  // offer at that moment; a fixed one might have been taken by an earlier operation. If the search
  // finds nothing, this throws and the test fails.
  AcceptVacancy: async () => {
    const search = 'query ($id: ID!) { vacancy { subJobSearch(id: $id) { results { vacancy { id } } } } }';
    const { data } = await ask(backend, substitute, search, pick(substitute));
    return {
      vacancyAccept: { vacancyId: data.vacancy.subJobSearch.results[0].vacancy.id, employeeId: substituteMember.id },
    };
  },
  GetMobileEmployeeSchedulePageInfo: () => pick(substitute),
  GetAssignmentDays: () => ({ id: substitute.id }),
  GetSpecificAssignment: () => pick(substitute),
  CancelAssignment: () => ({ cancelRequest: { assignmentId: assignment.id, rowVersion: assignment.rowVersion } }),
  MarkSingleNotificationViewed: () => ({ notificationId: first('InAppNotification').id }),
  MarkAllNotificationsViewed: () => ({ notificationIds: [first('InAppNotification').id] }),
  GetOrgUserById: () => pick(employeeMember),
  GetEmployeeById: () => pick(employeeMember),
  GetOrgUserLastLogin: () => pick(employeeMember),
  GetAdminById: () => pick(adminMember),
  GetSubstituteById: () => pick(substituteMember),
  GetEmployee: () => pick(employeeMember),
  GetUpcomingAssignments: () => ({ ...pick(substitute), fromDate: '2026-03-04T16:00:00.000Z' }),
  GetUserById: () => pick(admin),
  UpdateUser: () => ({ user: { id: admin.id, rowVersion: admin.rowVersion, phone: '5550101234' } }),
  // Sends the address that the admin already has, so that the login stays as it is.
  UpdateLoginEmail: () => ({
    loginEmailChange: { id: admin.id, rowVersion: admin.rowVersion, loginEmail: admin.loginEmail },
  }),
  RemoveUserAvatar: () => ({ userId: admin.id }),
  RegisterUserDevice: () => ({
    userDevice: { userId: admin.id, deviceId: 'phone', firebaseTokenId: 'push', mobileDeviceTypeId: 'IOS' },
  }),
  // The same device id as in `RegisterUserDevice`, so that there is a device to delete.
  DeleteUserDevice: () => ({ userDevice: { userId: admin.id, deviceId: 'phone' } }),
  GetEmployeeByIdForPreferences: () => pick(employeeMember),
  AddSubPreference: () => ({
    subPreference: { ...preference, employee: pick(employeeMember), substitute: pick(substituteMember) },
  }),
  RemoveSubPreference: () => ({
    subPreference: { ...preference, employee: pick(employeeMember), substitute: pick(substituteMember) },
  }),
  SaveTimeSheet: () => ({
    timeSheet: { orgId, employeeId: employeeMember.id, payPeriodId: payPeriod.id, withNotes: [{ note: 'Hello' }] },
  }),
  SaveTimeComment: () => ({ timeSheetNote: note }),
  RemoveTimeComment: () => ({ timeSheetNoteId: firstNote() }),
  GetVacancyById: () => pick(openJobs[0]),
  GetVacancyProjectedIsApprovedForSubJobSearch: () => ({ vacancy: job }),
  CreateVacancy: () => ({ vacancy: job }),
  // Takes the last vacancy in the district at the time of asking, instead of one from `openJobs`,
  // which was collected before any operation ran.
  UpdateVacancy: () => {
    const { id, rowVersion } = district.all('Vacancy').at(-1);
    return { vacancy: { id, rowVersion, title: 'Choir', ignoreWarnings: true, details: job.details } };
  },
  DeleteVacancy: () => ({ vacancyId: openJobs[4].id }),
  AssignVacancy: () => ({ assignment: { orgId, vacancyId: openJobs[5].id, employeeId: substituteMember.id } }),
  // The job that `AssignVacancy` fills, so the two belong together.
  VerifyVacancyDetail: () => ({ vacancyDetail: { vacancyDetailId: openJobs[5].details[0].id, doVerify: true } }),
};

/** The operation with every fragment that it spreads, as the app sends it. */
function completeText(operation: DefinitionNode) {
  // A set being looped over also visits what is added meanwhile, and adds nothing twice. If the
  // operation spreads A and A spreads B, it grows to operation, A, B and the loop ends, even if
  // fragments repeat.
  const found = new Set([operation]);
  for (const definition of found) {
    visit(definition, {
      FragmentSpread({ name }) {
        const isSpread = (one: DefinitionNode) =>
          one.kind === Kind.FRAGMENT_DEFINITION && one.name.value === name.value;
        // Searches the fragments of all files by name alone. Names must therefore be unique among
        // them, as GraphQL refuses a document with two fragments of one name.
        for (const fragment of definitions.filter(isSpread)) found.add(fragment);
      },
    });
  }
  return print({ kind: Kind.DOCUMENT, definitions: [...found] });
}

test.each(operations.map((operation) => [operation.name?.value ?? '', operation] as const))(
  '%s',
  async (name, operation) => {
    // Later values win, so the particular ones override the usual. An operation without an entry
    // spreads undefined, which adds nothing.
    const given = { ...usual, ...(await particular[name]?.()) };
    const declared =
      (operation as OperationDefinitionNode).variableDefinitions?.map(({ variable }) => variable.name.value) ?? [];
    // Sends what the operation declares and no more: one declaring `$orgId` and `$limit` gets
    // these two. A declared variable without a value is left out, so if it is required, the errors
    // below show it.
    const variables = Object.fromEntries(
      declared.filter((key) => key in given).map((key) => [key, given[key as keyof typeof given]]),
    );
    const asker = name === 'GetClockStatus' ? employee : admin;
    const { data, errors } = await ask(backend, asker, completeText(operation), variables);
    expect(errors).toBeUndefined();
    // What was asked for is there: no group of operations answers with nothing.
    for (const group of Object.values<object>(data)) {
      // Only null and undefined turn into 'nothing'; 0, false and an empty list pass.
      for (const answer of Object.values(group)) expect(answer ?? 'nothing').not.toBe('nothing');
    }
  },
);
