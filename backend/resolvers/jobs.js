/*
 * Lets substitutes find, accept, reject and give up jobs, and works out the fields of vacancies,
 * their days and assignments. The search, the view of a single job and the acceptance all ask
 * openDays with the person's assigned days and the current time, so they agree on which days are
 * still to be had. The mutations settle whom the caller acts for, change the records and only then
 * send notices. Some queries return a copy of a vacancy with fewer details; the Vacancy fields
 * that reckon from details then describe just those days.
 */
import { dayOf, readLocal, timeOf, toUtc } from '../district/calendar.js';
import {
  absenceOf,
  assign,
  assignedDays,
  cancelAssignment,
  daysOfAssignment,
  isOpenToSubs,
  isQualified,
  membershipsOf,
  openDays,
  positionTypeOf,
  vacancyStatus,
  wantsToWork,
} from '../rules/jobs.js';
import { fullName, notify, notifyAdministrators } from '../rules/notify.js';
import { refuse } from '../rules/refuse.js';
import { actFor } from '../rules/rights.js';
import { firstAndLast, isClosedDay, minutesOf, twoDecimals } from '../rules/schedule.js';
import { hasAny, page } from './lists.js';

const organizationName = ({ orgId }, _, { district }) => district.get('Organization', orgId).name;
/**
 * Adds up whatever days the record carries: a copy narrowed to days of 1 and 0.5 gives 1.5,
 * however long the stored job is.
 */
const portionOf = ({ details }) => twoDecimals(details.reduce((sum, day) => sum + day.dayPortion, 0));
/**
 * Only exactly 1 is singular: 1 gives "1 Hour", 7.5 gives "7.5 Hours" and 0 gives "0 Hours".
 */
const plural = (count, noun) => `${count} ${noun}${count === 1 ? '' : 's'}`;

/** A span's own fields, from its days. */
export const span = Object.fromEntries(
  ['startDate', 'endDate', 'startTimeLocal', 'endTimeLocal'].map((field) => [
    field,
    ({ details }) => firstAndLast(details)[field],
  ]),
);

const interestOf = (vacancy, member) => vacancy.interests.find(({ employeeId }) => employeeId === member.id);

/** Remembers what a substitute thinks of a job. */
function saveInterest({ vacancyId, employeeId }, values, context) {
  // The lines below read the vacancy at once, so they count on refuse not returning.
  const vacancy = context.district.get('Vacancy', vacancyId) ?? refuse('NotFound', 'This job does not exist any more.');
  // The caller's own membership in the job's organisation is the fallback when no employeeId is
  // given; without such a membership actFor receives undefined.
  const [own] = membershipsOf(context.district, context.user).filter(({ orgId }) => orgId === vacancy.orgId);
  const member = actFor(context, employeeId || own?.id);
  // Each member has one entry per vacancy. A second answer overwrites the first instead of adding
  // another, so interestOf can stop at the first match.
  let interest = interestOf(vacancy, member);
  if (!interest) {
    interest = { id: context.district.newId('EmployeeInterestInVacancy', vacancyId, member.id), employeeId: member.id };
    vacancy.interests.push(interest);
  }
  // Changes the stored entry in place and leaves fields that values doesn't name as they were.
  return Object.assign(interest, values);
}

/** Employees choose who stands in for them, and may choose again. */
function isForOwnAbsence({ vacancyId }, { district, user }) {
  // Compares the user behind the absent employee with the caller, since a user can hold
  // memberships in several organisations. A job without an absence answers false.
  const vacancy = district.get('Vacancy', vacancyId);
  const absence = vacancy && absenceOf(district, vacancy);
  return absence !== undefined && district.get('OrgUser', absence.employeeId).userId === user.id;
}

/**
 * Each vacancy yields one result or, through an empty array that flatMap swallows, none. Paging
 * comes after all the checks, so totalCount counts only jobs that the substitute gets to see.
 */
function searchJobs(
  _,
  { id, orgIds, locationIds, positionTypeIds, showNonPreferredJobs, showRejectedJobs, ...paging },
  { district },
) {
  const user = district.get('User', id);
  // Keyed by organisation, so a vacancy finds the membership it would be filled under.
  // Organisations where the user isn't an active substitute have no entry, and their vacancies
  // drop out.
  const members = new Map(
    membershipsOf(district, user)
      .filter((member) => member.isReplacementEmployee && member.active)
      .map((member) => [member.orgId, member]),
  );
  // The same for every vacancy, so it is worked out once before the loop.
  const busy = assignedDays(district, user);
  const now = district.now();
  const results = district.all('Vacancy').flatMap((vacancy) => {
    const member = members.get(vacancy.orgId);
    const position = district.get('Position', vacancy.positionId);
    if (!member || !hasAny(orgIds, vacancy.orgId) || !hasAny(positionTypeIds, position.positionTypeId)) return [];
    // From here on only the open days count: the tests of availability and the vacancy in the
    // result use these and not all days of the job.
    const details = openDays(vacancy, busy, now);
    const [locationId] = position.locationIds;
    if (details.length === 0 || !hasAny(locationIds, locationId) || !isOpenToSubs(district, vacancy)) return [];
    // Without a stored preference the id becomes 'INVALID', which doesn't hide the job; only
    // 'HIDDEN' does, unless showNonPreferredJobs is set.
    const [preference] = district.where('SubstituteLocationPreference', { orgUserId: member.id, locationId });
    const locationPreferenceId = preference?.preferenceId ?? 'INVALID';
    const isRejected = Boolean(interestOf(vacancy, member)?.isRejected);
    if ((isRejected && !showRejectedJobs) || (locationPreferenceId === 'HIDDEN' && !showNonPreferredJobs)) return [];
    if (!isQualified(member, positionTypeOf(district, vacancy))) return [];
    const wanted = details.filter((day) => wantsToWork(district, user, day));
    // Say three days are open and the substitute wants two. If the job may be split it is shown,
    // with unavailableToWork set; if not, it is left out unless showNonPreferredJobs is set.
    const isWanted = vacancy.allowSubToAcceptPart ? wanted.length > 0 : wanted.length === details.length;
    if (!isWanted && !showNonPreferredJobs) return [];
    // The vacancy is spread into a new object, so that the narrowed details don't replace those of
    // the stored record.
    return {
      isPartiallyAvailable: Boolean(vacancy.allowSubToAcceptPart) && details.length > 1,
      isRejected,
      locationPreferenceId,
      unavailableToWork: wanted.length < details.length,
      vacancy: { ...vacancy, details },
    };
  });
  return page(results, paging);
}

/**
 * canCancel of Vacancy and payInfo of VacancyDetail call other resolvers through this constant.
 * They look it up when they run, by which time it is set.
 */
export const jobs = {
  VacancyQueries: {
    byId: (_, { id }, { district }) => district.get('Vacancy', id) ?? null,
    subJobSearch: searchJobs,
    getVacancyByIdForSub(_, { vacancyId }, { district, user }) {
      const vacancy = district.get('Vacancy', vacancyId);
      if (!vacancy) return null;
      // Days on which the user already has an assignment are weighed here too, so the answer
      // depends on who asks.
      const open = openDays(vacancy, assignedDays(district, user), district.now());
      const canBeAcceptedBySub = open.length > 0 && isOpenToSubs(district, vacancy);
      // If nothing can be accepted, all days are returned, so that the job can still be shown with
      // its full dates.
      return { ...vacancy, canBeAcceptedBySub, details: canBeAcceptedBySub ? open : vacancy.details };
    },
  },
  VacancyMutations: {
    // Two ways to fail: null means that the job, or the part asked for, can't be had, while refuse
    // is for a member who may not take it at all.
    acceptVacancy(_, { vacancyAccept: { vacancyId, employeeId, vacancyDetailIds } }, context) {
      const { district } = context;
      const member = actFor(context, employeeId);
      const vacancy = district.get('Vacancy', vacancyId);
      if (!vacancy || !isOpenToSubs(district, vacancy)) return null;
      if (!member.isReplacementEmployee || !member.active || member.orgId !== vacancy.orgId) {
        refuse('NotAllowed', 'Only substitutes of this district can take the job.');
      }
      // Reckoned for the user of the member who gets the job, not for context.user, because
      // employeeId may name somebody other than the caller.
      const open = openDays(vacancy, assignedDays(district, district.get('User', member.userId)), district.now());
      // Without a choice the substitute takes what is left of the job.
      const wanted = vacancyDetailIds ?? open.map(({ id }) => id);
      // If three days are asked for and one is no longer open, days has two entries and the whole
      // request yields null; nobody is given less than they chose.
      const days = open.filter(({ id }) => wanted.includes(id));
      // Measured against all days of the vacancy, not the open ones. With two of four days left,
      // taking both is still a part and needs allowSubToAcceptPart.
      const isPartAllowed = days.length === vacancy.details.length || vacancy.allowSubToAcceptPart;
      if (days.length < wanted.length || !isPartAllowed) return null;
      const assignment = assign(district, vacancy, days, member);
      // assign can still come back empty-handed, so the notices wait until there is an assignment
      // to tell of.
      if (!assignment) return null;
      notify(district, member, 'REPLACEMENT_EMPLOYEE', `You have accepted assignment #C${assignment.id}.`, assignment);
      notifyAdministrators(district, vacancy.orgId, `${fullName(member)} has assignment #C${assignment.id}.`, vacancy);
      // Only a job that arose from an absence has an employee to be told who stands in.
      const absence = absenceOf(district, vacancy);
      if (absence) {
        const employee = district.get('Employee', absence.employeeId);
        notify(district, employee, 'EMPLOYEE', `${fullName(member)} will stand in for you.`, absence);
      }
      return assignment;
    },
    // Clears the interest as well, so that a job is never stored by this call as both rejected and
    // of interest.
    rejectVacancy: (_, { vacancyRejection }, context) =>
      saveInterest(vacancyRejection, { isRejected: true, isInterested: false }, context),
    // Leaves isInterested alone: after a rejection it stays false, so the substitute is back to
    // having no opinion.
    unrejectVacancy: (_, { vacancyUnrejection }, context) =>
      saveInterest(vacancyUnrejection, { isRejected: false }, context),
    // Both ratings are stored as the same isInterested flag, and the rating itself isn't kept. Any
    // other value counts as a rejection.
    saveInterestInVacancy(_, { vacancyInterest: { interestRatingId, ...job } }, context) {
      const isInterested = interestRatingId === 'LOW_INTEREST' || interestRatingId === 'HIGH_INTEREST';
      return saveInterest(job, { isInterested, isRejected: !isInterested }, context);
    },
  },
  AssignmentMutations: {
    cancelAssignment(_, { cancelRequest }, context) {
      const { district } = context;
      const held = district.get('Assignment', cancelRequest.assignmentId);
      // Called for its check alone; the result isn't used. The employee whose absence is covered
      // needn't pass it, as they may act on an assignment that somebody else holds.
      if (held && !isForOwnAbsence(held, context)) actFor(context, held.employeeId);
      // This is the imported function, not the method around it: a method's name is no variable
      // inside its body.
      const assignment = cancelAssignment(district, cancelRequest, district.now());
      const substitute = district.get('Employee', assignment.employeeId);
      const vacancy = district.get('Vacancy', assignment.vacancyId);
      notifyAdministrators(
        district,
        vacancy.orgId,
        `${fullName(substitute)} is off assignment #C${assignment.id}.`,
        vacancy,
      );
      return assignment;
    },
  },
  EmployeeQueries: {
    employeeAssignmentSchedule(_, { id, orgId, fromDate, toDate, limit, includeCompletedToday }, { district }) {
      const from = readLocal(fromDate);
      // With includeCompletedToday the start moves back to the bare day, which sorts before any
      // time on it. Asked from 14:00 today, a shift that ended at 11:00 is then still listed. A
      // start on an earlier day stays as given.
      const start = includeCompletedToday && dayOf(from) >= district.today ? dayOf(from) : from;
      // A null limit has to become undefined: slice(0, null) would return nothing, slice(0,
      // undefined) returns all.
      return assignedDays(district, { id })
        .filter((day) => (!orgId || day.orgId === orgId) && day.endTimeLocal > start && day.startDate <= toDate)
        .slice(0, limit ?? undefined);
    },
    employeeSpecificAssignment(_, { id, assignmentId }, { district }) {
      const assignment = district.get('Assignment', assignmentId);
      // The id is that of a user, whereas the assignment holds that of a member, hence the step
      // through OrgUser. Somebody else's assignment looks the same as a missing one.
      if (!assignment || district.get('OrgUser', assignment.employeeId).userId !== id) return [];
      // The days are open again, or somebody else's; here they are shown as they were.
      const cancelledDays = () =>
        assignment.assignmentCancellations
          .flatMap(({ vacancyDetailIds }) => vacancyDetailIds)
          .map((dayId) => ({ ...district.get('VacancyDetail', dayId), assignmentId, canCancel: false }));
      // A cancelled assignment takes its days from the cancellations. They are copies with
      // assignmentId put back and canCancel set to false, which VacancyDetail.canCancel uses
      // instead of its own reckoning.
      const details = assignment.cancelledAtUtc ? cancelledDays() : daysOfAssignment(district, assignment);
      // To the substitute the job is what they took of it.
      const vacancy = { ...district.get('Vacancy', assignment.vacancyId), details };
      return details.map((day) => ({ ...day, vacancy }));
    },
  },
  Vacancy: {
    ...span,
    organizationName,
    numDays: portionOf,
    totalDayPortion: portionOf,
    /** What has begun is no longer given up as a whole. */
    canCancel({ details }, _, context) {
      // Unassigned days have no say. The test of the length is needed because every is true for an
      // empty list, which would make an unfilled job cancellable.
      const assigned = details.filter(({ assignmentId }) => assignmentId);
      return assigned.length > 0 && assigned.every((day) => jobs.VacancyDetail.canCancel(day, _, context));
    },
    // One day that isn't closed is enough to keep the whole job from counting as closed.
    isClosed: (vacancy, _, { district }) =>
      vacancy.details.every((day) => isClosedDay(district, vacancy, day.startDate)),
    isApprovedForSubJobSearch: (vacancy, _, { district }) => isOpenToSubs(district, vacancy),
    approvalStatus: (vacancy, _, { district }) => vacancyStatus(district, vacancy),
    interestedEmployees: ({ interests }) => interests ?? [],
    // 0.5 gives "Half Day", 1 gives "Full Day", and any other sum is spelled out, such as "2.5
    // Days".
    payInfoSummary(vacancy) {
      const days = portionOf(vacancy);
      return { summaryLabel: { 0.5: 'Half Day', 1: 'Full Day' }[days] ?? `${days} Days` };
    },
    extraVacancyInfo: ({ needsReplacementDetails }) => ({ needsReplacementDetails }),
  },
  VacancyDetail: {
    organizationName,
    endDate: ({ endTimeLocal }) => dayOf(endTimeLocal),
    startTimeUtc: ({ startTimeLocal }) => toUtc(startTimeLocal),
    endTimeUtc: ({ endTimeLocal }) => toUtc(endTimeLocal),
    startTimeLocalTimeSpan: ({ startTimeLocal }) => timeOf(startTimeLocal),
    endTimeLocalTimeSpan: ({ endTimeLocal }) => timeOf(endTimeLocal),
    totalDayPortion: ({ dayPortion }) => Math.max(1, dayPortion),
    actualDuration: minutesOf,
    isFilled: ({ assignmentId }) => Boolean(assignmentId),
    isClosed: (day, _, { district }) => isClosedDay(district, day, day.startDate),
    // A value set beforehand wins even when it is false, since ?? passes over only null and
    // undefined. Otherwise the day must be assigned and not yet begun.
    canCancel: (day, _, { district }) =>
      day.canCancel ?? Boolean(day.assignmentId && day.startTimeLocal > district.now()),
    // The guard keeps toUtc from being called for a day that hasn't been verified; the empty value
    // is passed on as it is.
    verifiedAtUtc: ({ verifiedAtLocal }) => verifiedAtLocal && toUtc(verifiedAtLocal),
    workDaySchedulePeriod: ({ positionSchedulePeriodId: id }, _, { district }) =>
      id
        ? district.get('WorkDaySchedulePeriod', district.get('PositionSchedulePeriod', id).workDaySchedulePeriodId)
        : null,
    // A pay type on the day itself goes before that of the position type.
    payTypeId: (day, _, { district }) =>
      day.payTypeId ?? positionTypeOf(district, district.get('Vacancy', day.vacancyId)).payTypeId,
    // An hourly day of 450 minutes is labelled "7.5 Hours", whatever conversion matches. Other pay
    // types use the name of the conversion whose dayEquivalent is exactly the day's portion, and
    // without one the bare portion, such as "0.25 Day".
    payInfo(day, _, context) {
      const payTypeId = jobs.VacancyDetail.payTypeId(day, _, context);
      const { vacancyDayConversions } = context.district.get('Organization', day.orgId).config;
      const dayConversion = vacancyDayConversions.find(({ dayEquivalent }) => dayEquivalent === day.dayPortion) ?? null;
      const hours = twoDecimals((day.payDurationOverride ?? minutesOf(day)) / 60);
      const label = payTypeId === 'HOURLY' ? plural(hours, 'Hour') : (dayConversion?.name ?? `${day.dayPortion} Day`);
      return { label, payTypeId, match: Boolean(dayConversion), dayConversion };
    },
  },
  Assignment: {
    substituteEmployee: ({ employeeId }, _, { district }) => district.get('Employee', employeeId),
    // An assignment's own times are reckoned anew from its days at each request, so they follow
    // when days are added or given up.
    startTimeLocal: (assignment, _, { district }) =>
      firstAndLast(daysOfAssignment(district, assignment)).startTimeLocal,
    endTimeLocal: (assignment, _, { district }) => firstAndLast(daysOfAssignment(district, assignment)).endTimeLocal,
  },
};
