/*
 * Answers the queries and mutations about jobs for substitutes and about the verification of
 * worked days. The mutations find the record first, check rights against the organisation stored
 * on it (or the employee whose absence caused the job), and only then change anything; a new job
 * has no record yet, so there the orgId of the input counts. Refusals have to end the call, since
 * the lines after them go on as if the record were there. The rules modules do the saving,
 * assigning and deleting, while verification is written here directly.
 */
import { allocations } from '../rules/absence.js';
import { absenceOf, areWholeDays, assign, conflictsWith, deleteVacancy } from '../rules/jobs.js';
import { fullName, notify, notifyAdministrators } from '../rules/notify.js';
import { checkVersion, refuse } from '../rules/refuse.js';
import { actFor, administratorOf } from '../rules/rights.js';
import { needsApproval, saveVacancy } from '../rules/vacancy.js';
import { hasAny } from './lists.js';
import { findSubstitutes } from './substitutes.js';

/**
 * Takes the arguments first and returns a test for a single day, so that both verify queries share
 * it. Without toDate the range ends today. The start time is compared with now as well, so a day
 * that has not begun stays out even when toDate lies in the future.
 */
const isToVerify =
  (district, { orgId, locationIds, fromDate = '', toDate = district.today }) =>
  (day) =>
    day.orgId === orgId &&
    day.assignmentId &&
    fromDate <= day.startDate &&
    day.startDate <= toDate &&
    day.startTimeLocal <= district.now() &&
    hasAny(locationIds, day.locationId);

export const vacancies = {
  AbsenceQueries: {
    replacementEmployeesForVacancy: findSubstitutes,
  },
  VacancyQueries: {
    replacementEmployeesForVacancy: findSubstitutes,
    projectIsApprovedForSubJobSearch: (_, { vacancy }, { district }) => !needsApproval(district, vacancy.details),
    // Groups by start date: three days on one date, one of them verified, give totalCount 3 and
    // unverifiedCount 2. A date without matching days is absent from the answer rather than listed
    // with zeros.
    getJointCountOfAssignmentsForVerify(_, args, { district }) {
      const counts = {};
      for (const { startDate, verifiedAtLocal } of district.all('VacancyDetail').filter(isToVerify(district, args))) {
        counts[startDate] ??= { date: startDate, unverifiedCount: 0, totalCount: 0 };
        counts[startDate].totalCount++;
        if (!verifiedAtLocal) counts[startDate].unverifiedCount++;
      }
      return Object.values(counts).sort((a, b) => a.date.localeCompare(b.date));
    },
    getAssignmentsForVerify: (_, args, { district }) =>
      district
        .all('VacancyDetail')
        .filter((day) => isToVerify(district, args)(day) && (args.includeVerified || !day.verifiedAtLocal)),
  },
  VacancyMutations: {
    create(_, { vacancy: input }, context) {
      administratorOf(context, input.orgId);
      return saveVacancy(context.district, input, context.district.now());
    },
    update(_, { vacancy: input }, context) {
      const vacancy = context.district.get('Vacancy', input.id);
      // The version is compared before anything is written, so that a save based on an older state
      // does not overwrite a newer one.
      checkVersion(vacancy, input.rowVersion);
      administratorOf(context, vacancy.orgId);
      return saveVacancy(context.district, input, context.district.now());
    },
    delete(_, { vacancyId }, context) {
      const vacancy =
        context.district.get('Vacancy', vacancyId) ?? refuse('NotFound', 'This vacancy is already deleted.');
      administratorOf(context, vacancy.orgId);
      deleteVacancy(context.district, vacancy);
      return true;
    },
    assignVacancy(_, { vacancyAssignment: { vacancyId, employeeId, vacancyDetailIds } }, context) {
      const { district } = context;
      const vacancy = district.get('Vacancy', vacancyId) ?? refuse('NotFound', 'This vacancy does not exist any more.');
      // A job that comes from an absence may be filled by whoever may act for the absent employee;
      // a job without one needs an administrator.
      const absence = absenceOf(district, vacancy);
      if (absence) actFor(context, absence.employeeId);
      else administratorOf(context, vacancy.orgId);
      const days = vacancy.details.filter(({ id }) => hasAny(vacancyDetailIds, id));
      const substitute = district.get('Employee', employeeId);
      if (!substitute?.isReplacementEmployee) refuse('NotAllowed', 'Only a substitute can have this assignment.');
      const user = district.get('User', substitute.userId);
      // Only a conflict with a day whose dayPortion is exactly 1 stops the assignment; an overlap
      // with a half day (0.5) does not.
      if (areWholeDays(conflictsWith(district, user, days))) {
        refuse('NotAvailable', `${fullName(substitute)} already works at that time.`);
      }
      // assign gives null both when no day was selected and when one of the days is already taken,
      // so both end in this refusal, before anybody is notified.
      const assignment =
        assign(district, vacancy, days, substitute) ??
        refuse('AlreadyFilled', 'Somebody else already has this assignment.');
      notify(district, substitute, 'REPLACEMENT_EMPLOYEE', `You were given assignment #C${assignment.id}.`, assignment);
      notifyAdministrators(
        district,
        vacancy.orgId,
        `${fullName(substitute)} has assignment #C${assignment.id}.`,
        vacancy,
      );
      return assignment;
    },
    verifyVacancyDetail(
      _,
      { vacancyDetail: { vacancyDetailId, doVerify, accountingCodeAllocations, ...values } },
      context,
    ) {
      const { district } = context;
      const day =
        district.get('VacancyDetail', vacancyDetailId) ?? refuse('NotFound', 'This day does not exist any more.');
      administratorOf(context, day.orgId);
      // The spread comes first, so that the allocations and the time set here win over fields of
      // the same name in the input. Without doVerify the time becomes null, which takes an earlier
      // verification back.
      return district.change(day, {
        ...values,
        accountingCodeAllocations: allocations(district, accountingCodeAllocations),
        verifiedAtLocal: doVerify ? district.now() : null,
      });
    },
  },
};
