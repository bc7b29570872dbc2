/*
 * Resolves the queries and changes of absences, and the computed fields of absences, their days
 * and their reasons. Creating and updating both go through save, which composes the absence,
 * refuses it on faults and only then stores it; the projection takes the same first steps but
 * stores nothing. Changes to an absence itself first pass actFor, which yields the employee
 * concerned. The schedule queries share forEachWorkday, which walks days and positions and drops
 * those without an answer.
 */
import { at, dayOf, daysBetween, toUtc } from '../district/calendar.js';
import { composeAbsence, deleteAbsence, findFaults, saveAbsence, vacanciesOf } from '../rules/absence.js';
import { approvalStatus } from '../rules/approval.js';
import { balancesOf, schoolYearAt } from '../rules/balances.js';
import { announceNewAbsence, fullName, notify, notifyAdministrators } from '../rules/notify.js';
import { checkVersion, refuse, refuseFaults } from '../rules/refuse.js';
import { actFor } from '../rules/rights.js';
import { dayType, isClosedDay, positionsOf, workDay, workMinutes } from '../rules/schedule.js';
import { span } from './jobs.js';
import { contractDates } from './organisation.js';

/**
 * An id wins over a userId; with a userId alone, the first employee record of that user is taken.
 * Finding neither ends in refuse.
 */
const employeeOf = ({ district }, { id, userId }) =>
  (id ? district.get('Employee', id) : district.where('OrgUser', { userId, isEmployee: true })[0]) ??
  refuse('NotFound', 'There is no such employee.');

/**
 * Has the signature of a resolver so that the fields of Absence can pass their arguments straight
 * on. An absence without an approval gives null.
 */
const stateOf = ({ approvalStateId }, _, { district }) =>
  approvalStateId ? district.get('ApprovalState', approvalStateId) : null;

/** Asks a question for each day of a range and each position that the employee holds on it. */
const forEachWorkday = (answer) => (_, args, context) => {
  const { district } = context;
  const employee = employeeOf(context, args);
  // Results come by date, then by position. An undefined answer becomes an empty list and
  // vanishes: three days with one position, one of them without a schedule, give two entries.
  return daysBetween(args.fromDate, args.toDate).flatMap((date) =>
    positionsOf(district, employee, date).flatMap((position) => answer(district, position, date) ?? []),
  );
};

/**
 * Gives undefined on a day without work, which forEachWorkday leaves out.
 */
function scheduleOfDay(district, position, date) {
  const day = workDay(district, position, date);
  if (!day) return undefined;
  // The periods must be in time order and not empty, since the first gives the start of the day
  // and the last its end. The variant counts from 0 and its id from 1: variant 0 is the standard
  // day with id "1", variant 1 the early release with id "2".
  const { calendarDayTypeId, periods, variant } = day;
  // Compares with undefined, not for truth, because 0 seconds is a real time: midnight.
  const local = (seconds) => (seconds === undefined ? null : at(date, seconds));
  // If no period carries the flag, this stays undefined; the local time is then null, and no
  // period passes the comparison for the morning's duration. The afternoon works the same way.
  const morningEnd = periods.find((period) => period.isHalfDayMorningEnd)?.endTime;
  const afternoonStart = periods.find((period) => period.isHalfDayAfternoonStart)?.startTime;
  return {
    workDate: date,
    positionId: position.id,
    calendarDayTypeId,
    workScheduleVariantType: {
      id: String(variant + 1),
      name: variant ? 'Early release' : 'Standard',
      isStandard: !variant,
    },
    startTimeLocal: local(periods[0].startTime),
    endTimeLocal: local(periods.at(-1).endTime),
    halfDayMorningEndLocal: local(morningEnd),
    halfDayAfternoonStartLocal: local(afternoonStart),
    fullWorkdayDuration: workMinutes(periods),
    halfDayMorningDuration: workMinutes(periods.filter((period) => period.endTime <= morningEnd)),
    halfDayAfternoonDuration: workMinutes(periods.filter((period) => period.startTime >= afternoonStart)),
    details: periods.map((period) => ({
      ...period,
      positionSchedulePeriodId: period.id,
      workDaySchedulePeriodName: period.name,
      startDate: date,
      startTimeLocal: local(period.startTime),
      endTimeLocal: local(period.endTime),
      calendarDayTypeId,
      locationId: position.locationIds[0],
    })),
  };
}

/**
 * Answers only for positions with flexible hours alone, and only on open days; for the rest
 * forEachWorkday gets undefined.
 */
const plannedHoursOfDay = (district, position, workDate) => {
  if (position.positionScheduleMode !== 'FLEXIBLE_HOURS_ONLY' || isClosedDay(district, position, workDate))
    return undefined;
  return { workDate, positionId: position.id, calendarDayTypeId: dayType(district, position.orgId, workDate) };
};

/**
 * Called with false and with true, it splits the days of an absence into open and closed ones
 * without overlap. The days are copied, so isClosed never lands on the stored details.
 */
const daysOf = (district, absence, isClosed) =>
  absence.details
    .filter(({ startDate }) => isClosedDay(district, absence, startDate) === isClosed)
    .map((day) => ({ ...day, isClosed }));

/**
 * Faults must be refused before saveAbsence, which does the storing. The input's id goes where the
 * projection passes ignoreAbsenceId.
 */
function save(input, employee, context) {
  const { district } = context;
  refuseFaults(
    findFaults(district, employee, composeAbsence(district, employee, input), input.id),
    input.ignoreWarnings,
  );
  return saveAbsence(district, employee, input, district.now());
}

export const absences = {
  AbsenceQueries: {
    byId: (_, { id }, { district }) => district.get('Absence', id) ?? null,
    projectedAbsenceWithVacancies(_, { absence, ignoreAbsenceId }, context) {
      const { district } = context;
      const employee = actFor(context, absence.employeeId);
      // Composing and checking as save does lets the preview meet the same faults as the real
      // request.
      const projected = composeAbsence(district, employee, absence, ignoreAbsenceId);
      refuseFaults(findFaults(district, employee, projected, ignoreAbsenceId), absence.ignoreWarnings);
      // What is not kept has no number yet, but the same name each time.
      const { id: employeeId, orgId } = employee;
      const nameDays = (days, owner) =>
        days.map((day, index) => {
          // Counts the parts within one date, so parts of the same date must be adjacent. Two
          // parts on 2 March and one on 3 March get 0, 1 and 0, which keeps the names distinct and
          // repeatable.
          const indexInDay = index - days.findIndex(({ startDate }) => startDate === day.startDate);
          return { ...day, id: day.id ?? `${owner}-${day.startDate}-${indexInDay}` };
        });
      return {
        details: nameDays(projected.details, employeeId),
        vacancies: projected.vacancies.map((vacancy) => ({
          ...vacancy,
          id: `projected-${vacancy.positionId}`,
          orgId,
          details: nameDays(vacancy.details, vacancy.positionId),
        })),
        hasFuturePositionAndScheduleChanges: false,
      };
    },
  },
  AbsenceMutations: {
    create(_, { absence: input }, context) {
      const { district } = context;
      const employee = actFor(context, input.employeeId);
      const absence = save(input, employee, context);
      announceNewAbsence(district, absence);
      // Whoever enters their own absence gets no notice of it; the announcement above goes out
      // either way.
      const isOwn = employee.userId === context.user.id;
      if (!isOwn) notify(district, employee, 'EMPLOYEE', 'An absence was created for you.', absence);
      return absence;
    },
    // The employee comes from the stored absence, not from the input, so the rights are checked
    // against its present owner. The version is compared before anything is saved.
    update(_, { absence: input }, context) {
      const absence = context.district.get('Absence', input.id);
      checkVersion(absence, input.rowVersion);
      return save(input, actFor(context, absence.employeeId), context);
    },
    delete(_, { absenceId }, context) {
      const { district } = context;
      // The absence is fetched first because its employee and the notice after the deletion still
      // need it.
      const absence = district.get('Absence', absenceId) ?? refuse('NotFound', 'This absence is already deleted.');
      const employee = actFor(context, absence.employeeId);
      deleteAbsence(district, absence);
      notifyAdministrators(district, employee.orgId, `The absence of ${fullName(employee)} was deleted.`, absence);
      return true;
    },
    // detachFile changes the absence it is given, and some stops at the first one that had the
    // file. The result is false if none had it.
    deleteFileAttachment: (_, { absenceFileAttachmentId }, { district }) =>
      district.all('Absence').some((absence) => detachFile(absence, absenceFileAttachmentId)),
    hideAbsence(_, { absenceId }, context) {
      const absence =
        context.district.get('Absence', absenceId) ?? refuse('NotFound', 'This absence does not exist any more.');
      // Called for its check alone, so it has to come before the flag is set.
      actFor(context, absence.employeeId);
      // The absence stays in the district; employeeAbsenceSchedule leaves it out from now on.
      absence.isHidden = true;
      return true;
    },
  },
  VacancyMutations: {
    deleteFileAttachment: (_, { vacancyFileAttachmentId }, { district }) =>
      district.all('Vacancy').some((vacancy) => detachFile(vacancy, vacancyFileAttachmentId)),
  },
  EmployeeQueries: {
    byId: (_, { id }, { district }) => district.get('Employee', id) ?? null,
    employeeContractSchedule: (_, args, context) => {
      const employee = employeeOf(context, args);
      // A set, so that two positions under one contract yield its dates once.
      const contractIds = new Set(
        positionsOf(context.district, employee, args.fromDate, args.toDate).map(({ contractId }) => contractId),
      );
      return [...contractIds].flatMap((id) =>
        contractDates(context.district, context.district.get('Contract', id), args),
      );
    },
    employeePositionSchedule: forEachWorkday(scheduleOfDay),
    employeePositionPlannedHours: forEachWorkday(plannedHoursOfDay),
    // One day inside the range, both ends included, is enough for an absence to count. That filter
    // also drops absences without days, so the sort can rely on details[0]. Hidden ones stay out
    // even with showDenied.
    employeeAbsenceSchedule(_, { fromDate, toDate, showDenied, ...args }, context) {
      const { district } = context;
      return district
        .where('Absence', { employeeId: employeeOf(context, args).id })
        .filter((absence) => absence.details.some(({ startDate }) => fromDate <= startDate && startDate <= toDate))
        .filter(
          (absence) => !absence.isHidden && (showDenied || approvalStatus(stateOf(absence, _, context)) !== 'DENIED'),
        )
        .sort((a, b) => a.details[0].startTimeLocal.localeCompare(b.details[0].startTimeLocal));
    },
  },
  OrgRef_AbsenceReasonQueries: {
    // One entry spans the whole range, since the reasons are not told apart by date here.
    allEffectiveForEmployee: (_, { orgId, fromDate, toDate }, { district }) => [
      {
        start: fromDate,
        end: toDate,
        absenceReasons: district.where('AbsenceReason', { orgId }).filter(({ expired }) => !expired),
      },
    ],
  },
  AbsenceReasonBalanceQueries: {
    byEmployeeId(_, { employeeId, schoolYearId }, { district }) {
      const employee = district.get('Employee', employeeId);
      // Without a school year the current one of the employee's organisation is used. A year named
      // by id may belong to another organisation, and then the list is empty.
      const year = schoolYearId
        ? district.get('SchoolYear', schoolYearId)
        : schoolYearAt(district, employee.orgId, district.today);
      return year.orgId === employee.orgId ? balancesOf(district, employee, year) : [];
    },
  },
  Absence: {
    ...span,
    organizationName: ({ orgId }, _, { district }) => district.get('Organization', orgId).name,
    // Counts dates, not parts: a morning and an afternoon on one date make one day, while
    // totalDayPortion adds up their portions.
    numDays: ({ details }) => new Set(details.map((day) => day.startDate)).size,
    totalDuration: ({ details }) => details.reduce((sum, day) => sum + day.actualDuration, 0),
    totalDayPortion: ({ details }) => details.reduce((sum, day) => sum + day.dayPortion, 0),
    locationIds: ({ employeeId }, _, { district }) => [
      ...new Set(
        positionsOf(district, district.get('Employee', employeeId)).flatMap((position) => position.locationIds),
      ),
    ],
    locations: (absence, _, context) =>
      absences.Absence.locationIds(absence, _, context).map((id) => context.district.get('Location', id)),
    vacancies: (absence, _, { district }) => vacanciesOf(district, absence),
    details: (absence, _, { district }) => daysOf(district, absence, false),
    closedDetails: (absence, _, { district }) => daysOf(district, absence, true),
    // True when no open day is left, which includes an absence without any days.
    isClosed: (absence, _, { district }) => daysOf(district, absence, false).length === 0,
    // A list of one state, or an empty one where stateOf gives null.
    approvalStates: (...args) => [stateOf(...args)].filter(Boolean),
    approvalStatus: (...args) => approvalStatus(stateOf(...args)),
    // A single usage of a reason marked isFmla, on any day, is enough for MAYBE.
    qualifiesForFmlaId: ({ details }, _, { district }) =>
      details.some((day) =>
        day.reasonUsages.some((usage) => district.get('AbsenceReason', usage.absenceReasonId).isFmla),
      )
        ? 'MAYBE'
        : 'NO',
    changedUtc: ({ changedLocal }) => toUtc(changedLocal),
  },
  AbsenceDetail: {
    endDate: ({ endTimeLocal }) => dayOf(endTimeLocal),
  },
  AbsenceReason: {
    category: ({ absenceReasonCategoryId }, _, { district }) =>
      district.get('AbsenceReasonCategory', absenceReasonCategoryId),
    absenceReasonContracts: contractsOf,
    effectiveAbsenceReasonContracts: contractsOf,
  },
};

/** What a reason allows under each contract: here the same under all of them. */
function contractsOf({ id, orgId, defaultAllContractsPaid }, _, { district }) {
  // This must remain a function declaration: it is hoisted, and absences reads it while being
  // built, before this point is reached.
  return district.where('Contract', { orgId }).map((contract) => ({
    id: `${id}${contract.id}`,
    orgId,
    absenceReasonId: id,
    contractId: contract.id,
    paid: defaultAllContractsPaid,
    overrideDefaultAdditionalAllowedAbsenceTypes: false,
  }));
}

/**
 * Replaces the list on the owner itself and tells whether anything was removed, which the callers'
 * some needs in order to stop.
 */
function detachFile(owner, attachmentId) {
  const kept = owner.fileAttachments.filter(({ id }) => id !== attachmentId);
  const isFound = kept.length < owner.fileAttachments.length;
  owner.fileAttachments = kept;
  return isFound;
}
