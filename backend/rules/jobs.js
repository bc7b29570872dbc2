import { overlap, toUtc, weekday } from '../district/calendar.js';
import { approvalStatus } from './approval.js';
import { checkVersion, refuse } from './refuse.js';

export const weekdays = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** The saved day that a wish is about: by its id, or else by its start. */
export const savedDay = (saved, day) =>
  saved.find(({ id, startTimeLocal }) => (day.id ? id === day.id : startTimeLocal === day.startTimeLocal));

/** Keeps the days of a job as given. A day that stays keeps its id and its substitute. */
export function setDays(district, vacancy, days) {
  const old = vacancy.details ?? [];
  vacancy.details = days.map((day) => {
    const kept = savedDay(old, day);
    if (kept) return district.change(kept, day);
    if (day.id) refuse('NotFound', 'One of these days does not exist any more. Load the job again.');
    const added = Object.assign(day, { orgId: vacancy.orgId, vacancyId: vacancy.id });
    return district.add('VacancyDetail', added, [vacancy.id, day.startTimeLocal]);
  });
  for (const detail of old) if (!vacancy.details.includes(detail)) removeDay(district, detail);
}

function removeDay(district, detail) {
  district.remove('VacancyDetail', detail.id);
  if (detail.assignmentId) district.change(district.get('Assignment', detail.assignmentId));
}

export function deleteVacancy(district, vacancy) {
  for (const detail of vacancy.details) removeDay(district, detail);
  district.remove('Vacancy', vacancy.id);
}

export const absenceOf = (district, { absenceId }) => (absenceId ? district.get('Absence', absenceId) : undefined);
export const vacancyStatus = (district, vacancy) =>
  approvalStatus(district.get('ApprovalState', (absenceOf(district, vacancy) ?? vacancy).approvalStateId));

export const isOpenToSubs = (district, vacancy) =>
  !vacancy.holdForManualFill && /^(NO_APPROVAL_REQUIRED|APPROVED)$/.test(vacancyStatus(district, vacancy));

export const membershipsOf = (district, { id }) => district.where('OrgUser', { userId: id });

/** All days on which a person stands in for somebody, in any district. */
export function assignedDays(district, user) {
  const ids = new Set(membershipsOf(district, user).map(({ id }) => id));
  return district
    .all('VacancyDetail')
    .filter(({ assignmentId }) => assignmentId && ids.has(district.get('Assignment', assignmentId).employeeId))
    .sort((a, b) => a.startTimeLocal.localeCompare(b.startTimeLocal));
}

/** The days on which a person already works while some days of a job last. */
export const conflictsWith = (district, user, days) =>
  assignedDays(district, user).filter((other) => days.some((day) => overlap(day, other)));

/** Whether one of them leaves no time for anything else. */
export const areWholeDays = (conflicts) => conflicts.some(({ dayPortion }) => dayPortion === 1);

/** The days of a job that a person could still take; of a job that is not to be divided, all or none. */
export function openDays(vacancy, busy, now) {
  const days = vacancy.details.filter(
    (day) => !day.assignmentId && day.startTimeLocal > now && !busy.some((other) => overlap(day, other)),
  );
  return vacancy.allowSubToAcceptPart || days.length === vacancy.details.length ? days : [];
}

/** Gives days of a job to a substitute. When one of them is gone, there is no assignment at all. */
export function assign(district, vacancy, days, substitute) {
  if (days.length === 0 || days.some((day) => day.assignmentId)) return null;
  const { id: vacancyId, orgId, positionId } = vacancy;
  const assignment = district.add(
    'Assignment',
    { orgId, vacancyId, positionId, employeeId: substitute.id, assignmentCancellations: [] },
    [vacancyId, days[0].startDate],
  );
  for (const day of days) day.assignmentId = assignment.id;
  return assignment;
}

/** Gives each day to the substitute who was chosen for it when the job was made or changed. */
export function prearrange(district, vacancy) {
  const chosen = new Set(vacancy.details.map((day) => day.prearrangedReplacementEmployeeId).filter(Boolean));
  for (const id of chosen) {
    const days = vacancy.details.filter((day) => day.prearrangedReplacementEmployeeId === id && !day.assignmentId);
    assign(district, vacancy, days, { id });
  }
  for (const day of vacancy.details) delete day.prearrangedReplacementEmployeeId;
}

export const daysOfAssignment = (district, { id, vacancyId }) =>
  (district.get('Vacancy', vacancyId)?.details ?? []).filter((day) => day.assignmentId === id);

export function cancelAssignment(district, request, now) {
  const assignment = district.get('Assignment', request.assignmentId);
  checkVersion(assignment, request.rowVersion);
  const all = daysOfAssignment(district, assignment);
  const days = request.vacancyDetailIds ? all.filter(({ id }) => request.vacancyDetailIds.includes(id)) : all;
  if (days.length === 0) refuse('AssignmentCancelled', 'This assignment is already cancelled.');
  const isVerified = days.some((day) => day.verifiedAtLocal);
  if (isVerified) refuse('AssignmentVerified', 'A verified assignment can not be cancelled.');
  for (const day of days) day.assignmentId = null;
  assignment.assignmentCancellations.push({
    id: district.newId('AssignmentCancellation', assignment.id),
    comment: request.comment,
    assignmentCancellationReasonId: request.assignmentCancellationReasonId || null,
    vacancyDetailIds: days.map(({ id }) => id),
  });
  return district.change(assignment, { cancelledAtUtc: days.length === all.length ? toUtc(now) : null });
}

/** Whether a substitute wants to work at the time, by the dated exceptions and else by the weekly rules. */
export function wantsToWork(district, user, { startDate, startTimeLocal, endTimeLocal }) {
  const exception = district
    .all('UserUnavailableTime')
    .find(({ userId, startDate: from, endDate: to }) => userId === user.id && from <= startDate && startDate <= to);
  const rule =
    exception ?? user.availableTime.find(({ daysOfWeek }) => daysOfWeek.includes(weekdays[weekday(startDate)]));
  const seconds = (local) => (Date.parse(local) - Date.parse(`${startDate}T00:00:00`)) / 1000;
  if (rule?.availabilityType === 'BEFORE') return seconds(endTimeLocal) <= rule.availableTime;
  if (rule?.availabilityType === 'AFTER') return seconds(startTimeLocal) >= rule.availableTime;
  return rule?.availabilityType !== 'NOT_AVAILABLE';
}

export const positionTypeOf = (district, { positionId }) =>
  district.get('PositionType', district.get('Position', positionId).positionTypeId);

export const isQualified = (substitute, positionType) =>
  positionType.mustHaveIds.every((id) => substitute.endorsementIds.includes(id));
