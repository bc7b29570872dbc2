import { overlap } from '../district/calendar.js';
import { allocations } from '../rules/absence.js';
import {
  absenceOf,
  assign,
  assignedDays,
  deleteVacancy,
  isQualified,
  vacancyStatus,
  wantsToWork,
} from '../rules/jobs.js';
import { fullName, notify, notifyAdministrators } from '../rules/notify.js';
import { checkVersion, refuse } from '../rules/refuse.js';
import { actFor, administratorOf } from '../rules/rights.js';
import { isClosedDay, shiftOf } from '../rules/schedule.js';
import { needsApproval, saveVacancy } from '../rules/vacancy.js';
import { hasAny, isNamed, page } from './lists.js';

/** The substitutes who might take some days of a job, saved or not, with what speaks for and against each. */
function findSubstitutes(
  _,
  { orgId, vacancyId, vacancy: wish, vacancyDetailIds, absentEmployeeId, ...filter },
  { district },
) {
  const saved = vacancyId && district.get('Vacancy', vacancyId);
  const days = saved
    ? saved.details.filter(({ id }) => hasAny(vacancyDetailIds, id))
    : (wish?.details ?? []).map((day) => shiftOf(day.date, day));
  // A job that is only planned has no position yet, but already a kind of work and a school.
  const { positionTypeId, locationIds } = district.get('Position', (saved ?? wish)?.positionId) ?? {
    positionTypeId: wish?.positionTypeId,
    locationIds: [wish?.locationId],
  };
  const type = district.get('PositionType', positionTypeId);
  const favorites = district.where('ReplacementPoolMember', {
    ownerId: absentEmployeeId ?? absenceOf(district, saved ?? {})?.employeeId,
  });

  const found = district
    .where('OrgUser', { orgId: filter.subSourceOrgId ?? orgId, isReplacementEmployee: true, active: true })
    .map((member) => {
      const user = district.get('User', member.userId);
      const conflicts = assignedDays(district, user).filter((other) => days.some((day) => overlap(day, other)));
      const isBusy = conflicts.some(({ dayPortion }) => dayPortion === 1);
      const levelAvailable =
        isBusy || !days.every((day) => wantsToWork(district, user, day))
          ? 'NO'
          : conflicts.length > 0
            ? 'MINOR_CONFLICT'
            : 'YES';
      const isQualifiedFor = !type || isQualified(member, type);
      const [preference] = district.where('SubstituteLocationPreference', {
        orgUserId: member.id,
        locationId: locationIds[0],
      });
      const isFavorite = favorites.some(
        (one) => one.employeeId === member.id && one.replacementPoolType === 'FAVORITE',
      );
      const interest = saved?.interests.find(({ employeeId }) => employeeId === member.id);
      return {
        employeeId: member.id,
        userId: user.id,
        firstName: member.firstName,
        lastName: member.lastName,
        email: member.email,
        phoneNumber: user.phone,
        payCodeId: member.payCodeId,
        isSelectable: true,
        isVisible: true,
        isAvailableToSubWhenSearching: true,
        levelQualified: isQualifiedFor ? 'FULLY' : 'NOT_QUALIFIED',
        isQualified: isQualifiedFor,
        levelAvailable,
        isAvailable: levelAvailable === 'YES',
        isMinorJobConflict: levelAvailable === 'MINOR_CONFLICT',
        unavailableToWork: levelAvailable === 'NO',
        conflictingVacancyDetails: conflicts,
        isFavoriteSub: isFavorite,
        isFavoriteEmployee: isFavorite,
        isRejected: Boolean(interest?.isRejected),
        subLocationPreferenceId: preference?.preferenceId ?? 'INVALID',
        availableTimes: user.availableTime,
        unavailableTimes: district.where('UserUnavailableTime', { userId: user.id }),
        notificationsEnabled: true,
        maxHoursPerWeek: 40,
        excludedSub: favorites.some((one) => one.employeeId === member.id && one.replacementPoolType === 'BLOCKED'),
      };
    });
  const wanted = found.filter(
    (one) =>
      isNamed(one, filter.name) &&
      hasAny(filter.qualified, one.levelQualified) &&
      hasAny(filter.available, one.levelAvailable) &&
      (!filter.favoritesOnly || one.isFavoriteSub),
  );
  return page(wanted, filter);
}

const isToVerify =
  (district, { orgId, locationIds, fromDate = '', toDate = district.today }) =>
  (day) =>
    day.orgId === orgId &&
    day.assignmentId &&
    fromDate <= day.startDate &&
    day.startDate <= toDate &&
    day.startTimeLocal <= district.now() &&
    hasAny(locationIds, day.locationId);

/** One line of the daily report: an absence, or a job that stands alone. */
function reportLine(district, date, absence, vacancy) {
  const event = absence ?? vacancy;
  const dates = event.details.map((day) => day.startDate);
  const absentDay = absence?.details.find((day) => day.startDate === date);
  const jobDays = (vacancy?.details ?? []).filter((day) => day.startDate === date);
  const employee = absence && district.get('Employee', absence.employeeId);
  const position = district.get('Position', vacancy?.positionId ?? employee.positionIds[0]);
  const type = district.get('PositionType', position.positionTypeId);
  const location = district.get('Location', position.locationIds[0]);
  const filled = jobDays.filter((day) => day.assignmentId);
  return {
    id: event.id,
    objectType: absence ? 'Absence' : 'Vacancy',
    isVacancy: !absence,
    isClosed: isClosedDay(district, event, date),
    state: jobDays.length === 0 ? 'NoSubRequired' : filled.length === jobDays.length ? 'Filled' : 'Unfilled',
    approvalStatus: vacancyStatus(district, absence ? { absenceId: absence.id } : vacancy),
    isEventMultiDay: dates.length > 1,
    eventStartDate: dates[0],
    eventEndDate: dates.at(-1),
    dayPortion: (absentDay ?? jobDays[0]).dayPortion,
    position: {
      positionId: position.id,
      positionName: position.title,
      positionTypeId: type.id,
      positionTypeName: type.name,
    },
    locationId: location.id,
    locationName: location.name,
    absentEmployee: employee ?? null,
    absenceReasons: (absentDay?.reasonUsages ?? []).map(
      (usage) => district.get('AbsenceReason', usage.absenceReasonId).name,
    ),
    absenceReasonIds: (absentDay?.reasonUsages ?? []).map((usage) => usage.absenceReasonId),
    absenceStartTimeLocal: absentDay?.startTimeLocal ?? null,
    absenceEndTimeLocal: absentDay?.endTimeLocal ?? null,
    vacancyId: vacancy?.id ?? null,
    vacancyRowVersion: vacancy?.rowVersion ?? null,
    vacancyReason: absence ? null : district.get('VacancyReason', jobDays[0].vacancyReasonId)?.name,
    vacancyStartTimeLocal: jobDays[0]?.startTimeLocal ?? null,
    vacancyEndTimeLocal: jobDays.at(-1)?.endTimeLocal ?? null,
    assignmentId: filled[0]?.assignmentId ?? null,
  };
}

export const vacancies = {
  AbsenceQueries: {
    replacementEmployeesForVacancy: findSubstitutes,
    summaryReportByDate(_, { orgId, date, locationIds, positionTypeIds, absenceReasonIds, objectType }, { district }) {
      const isOnDate = ({ details }) => details.some((day) => day.startDate === date);
      const jobs = district.where('Vacancy', { orgId }).filter(isOnDate);
      const details = [
        ...district
          .where('Absence', { orgId })
          .filter(isOnDate)
          .map((absence) =>
            reportLine(
              district,
              date,
              absence,
              jobs.find(({ absenceId }) => absenceId === absence.id),
            ),
          ),
        ...jobs
          .filter((vacancy) => vacancy.isNormalVacancy)
          .map((vacancy) => reportLine(district, date, undefined, vacancy)),
      ].filter(
        (line) =>
          hasAny(locationIds, line.locationId) &&
          hasAny(positionTypeIds, line.position.positionTypeId) &&
          hasAny(absenceReasonIds, ...line.absenceReasonIds) &&
          (!objectType || line.objectType === objectType),
      );
      const total = (lines) => ({
        count: lines.length,
        percent: details.length ? (100 * lines.length) / details.length : 0,
      });
      const inState = (state) => total(details.filter((line) => line.state === state));
      return {
        details,
        totals: {
          total: total(details),
          filled: inState('Filled'),
          unfilled: inState('Unfilled'),
          noSubRequired: inState('NoSubRequired'),
        },
      };
    },
  },
  VacancyQueries: {
    replacementEmployeesForVacancy: findSubstitutes,
    projectIsApprovedForSubJobSearch: (_, { vacancy }, { district }) => !needsApproval(district, vacancy.details),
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
      const absence = absenceOf(district, vacancy);
      if (absence) actFor(context, absence.employeeId);
      else administratorOf(context, vacancy.orgId);
      const days = vacancy.details.filter(({ id }) => hasAny(vacancyDetailIds, id));
      const substitute = district.get('Employee', employeeId);
      if (!substitute?.isReplacementEmployee) refuse('NotAllowed', 'Only a substitute can have this assignment.');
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
      return district.change(day, {
        ...values,
        accountingCodeAllocations: allocations(district, accountingCodeAllocations),
        verifiedAtLocal: doVerify ? district.now() : null,
      });
    },
  },
};
