/*
 * Builds the report of one day for an organisation: who is absent, which jobs stand alone and how
 * far their shifts are filled. summaryReportByDate picks the absences and vacancies that have a
 * day on the date, and reportLine turns each of them into one flat line. The filters for location,
 * position type, reason and kind run on the finished lines, because reportLine is where those
 * values are worked out. The totals are counted from the lines that remain, so they follow the
 * filters too.
 */
import { vacanciesOf } from '../rules/absence.js';
import { vacancyStatus } from '../rules/jobs.js';
import { isClosedDay } from '../rules/schedule.js';
import { hasAny } from './lists.js';

/** One line of the day: an absence with the jobs that it leaves, or a job that stands alone. */
function reportLine(district, date, absence, vacancies) {
  // A job that stands alone comes as the only entry of vacancies and becomes the event itself. An
  // absence may come with an empty list.
  const event = absence ?? vacancies[0];
  const isOnDate = (day) => day.startDate === date;
  // Taken from all days of the event, not just the one reported, so the sorted ends give the whole
  // span: Monday to Wednesday counts as multi-day even in Tuesday's report.
  const dates = event.details.map((day) => day.startDate).sort();
  const absentDays = absence?.details.filter(isOnDate) ?? [];
  // The order by start time matters below: the first shift gives the start, the location and the
  // vacancy, the last one the end, and namePeriods reads its names in this order.
  const shifts = vacancies
    .flatMap((vacancy) => vacancy.details.filter(isOnDate))
    .sort((a, b) => a.startTimeLocal.localeCompare(b.startTimeLocal));
  // One open shift is enough for 'Unfilled': of two shifts with one assigned, the state is
  // 'Unfilled' while assignmentId still names the one that is held.
  const filled = shifts.filter((shift) => shift.assignmentId);
  // Undefined when an absence has no shift on this date; position and location then fall back to
  // the employee's first position and its first location.
  const vacancy = vacancies.find(({ id }) => id === shifts[0]?.vacancyId);
  const employee = absence && district.get('Employee', absence.employeeId);
  const position = district.get('Position', vacancy?.positionId ?? employee.positionIds[0]);
  const type = district.get('PositionType', position.positionTypeId);
  const location = district.get('Location', shifts[0]?.locationId ?? position.locationIds[0]);
  const reasonIds = absentDays.flatMap((day) => day.reasonUsages.map((usage) => usage.absenceReasonId));
  // An absence is measured by its own days, a lone job by its shifts, so two shifts of 0.5 add up
  // to a dayPortion of 1.
  const days = absence ? absentDays : shifts;
  return {
    id: event.id,
    objectType: absence ? 'Absence' : 'Vacancy',
    isVacancy: !absence,
    isClosed: isClosedDay(district, event, date),
    state: shifts.length === 0 ? 'NoSubRequired' : filled.length === shifts.length ? 'Filled' : 'Unfilled',
    approvalStatus: vacancyStatus(district, absence ? { absenceId: absence.id } : event),
    isEventMultiDay: dates[0] !== dates.at(-1),
    eventStartDate: dates[0],
    eventEndDate: dates.at(-1),
    dayPortion: days.reduce((sum, day) => sum + day.dayPortion, 0),
    periodName: namePeriods(district, shifts),
    position: {
      positionId: position.id,
      positionName: position.title,
      positionTypeId: type.id,
      positionTypeName: type.name,
    },
    locationId: location.id,
    locationName: location.name,
    absentEmployee: employee ?? null,
    absenceReasons: reasonIds.map((id) => district.get('AbsenceReason', id).name),
    absenceReasonIds: reasonIds,
    absenceStartTimeLocal: absentDays[0]?.startTimeLocal ?? null,
    absenceEndTimeLocal: absentDays.at(-1)?.endTimeLocal ?? null,
    vacancyId: vacancy?.id ?? null,
    vacancyRowVersion: vacancy?.rowVersion ?? null,
    vacancyReason: absence ? null : district.get('VacancyReason', shifts[0].vacancyReasonId)?.name,
    vacancyStartTimeLocal: shifts[0]?.startTimeLocal ?? null,
    vacancyEndTimeLocal: shifts.at(-1)?.endTimeLocal ?? null,
    assignmentId: filled[0]?.assignmentId ?? null,
  };
}

/** The first and the last period, where substitutes are sought for each of them. */
function namePeriods(district, shifts) {
  const names = shifts
    .map(({ positionSchedulePeriodId: id }) => id && district.get('PositionSchedulePeriod', id).name)
    .filter(Boolean);
  // Shifts without a period are dropped first. Three names P1, P2 and P3 give "P1 - P3", a single
  // name stands alone, and none gives null.
  return names.length > 1 ? `${names[0]} - ${names.at(-1)}` : (names[0] ?? null);
}

export const dailyReport = {
  AbsenceQueries: {
    summaryReportByDate(_, { orgId, date, locationIds, positionTypeIds, absenceReasonIds, objectType }, { district }) {
      // Whoever was denied an absence comes to work.
      const takesPlace = (event, approved) =>
        event.details.some((day) => day.startDate === date) && vacancyStatus(district, approved) !== 'DENIED';
      const absences = district
        .where('Absence', { orgId })
        .filter((absence) => takesPlace(absence, { absenceId: absence.id }));
      const vacancies = district
        .where('Vacancy', { orgId, isNormalVacancy: true })
        .filter((vacancy) => takesPlace(vacancy, vacancy));
      // A lone job has no absence reasons, so as soon as absenceReasonIds names one, hasAny drops
      // every line of that kind.
      const details = [
        ...absences.map((absence) => reportLine(district, date, absence, vacanciesOf(district, absence))),
        ...vacancies.map((vacancy) => reportLine(district, date, undefined, [vacancy])),
      ].filter(
        (line) =>
          hasAny(locationIds, line.locationId) &&
          hasAny(positionTypeIds, line.position.positionTypeId) &&
          hasAny(absenceReasonIds, ...line.absenceReasonIds) &&
          (!objectType || line.objectType === objectType),
      );
      // With 3 of 4 lines the percent is 75. An empty report gives 0, where the division would
      // give NaN.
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
};
