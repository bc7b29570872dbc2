import { type AbsenceDetailInput, type AbsenceUpdateInput, DayPart } from '#/core/api/schema.generated';
import { localIsoDateTimeToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { splitAbsence, withDays } from '../days/splitDates';
import type { DateStr } from '../foundations/dateStr';
import { recordEntries } from '../foundations/records';
import type { ParsedAbsence, ParsedAbsenceDetail } from '../loading/parseAbsence';
import type { ParsedAbsenceVacancyDetail } from '../loading/parseAbsenceVacancy';
import type { plannedHoursByPosition } from '../loading/plannedHoursByPosition';

type PlannedHours = ReturnType<typeof plannedHoursByPosition>[string];

const toSeconds = (text: string) => localIsoDateTimeToMinutesFromMidnight(text).minutesFromMidnight * 60;

const toDay = (day: ParsedAbsenceDetail): AbsenceDetailInput => ({
  id: day.id,
  date: day.startDate,
  dayPartId: day.dayPartId ?? DayPart.FullDay,
  ...(day.dayPartId === DayPart.Hourly &&
    day.startTimeLocal &&
    day.endTimeLocal && { startTime: toSeconds(day.startTimeLocal), endTime: toSeconds(day.endTimeLocal) }),
  startPositionSchedulePeriodId: day.startPositionSchedulePeriodId,
  endPositionSchedulePeriodId: day.endPositionSchedulePeriodId,
  plannedHoursPositionDetails: recordEntries<string, PlannedHours>(day.plannedHoursPositionDetails).map(
    ([positionId, { locationId, startTime, endTime }]) => ({
      positionId,
      locationId,
      startTime: startTime ?? 0,
      endTime: endTime ?? 0,
    }),
  ),
  reasons: (day.reasonUsages ?? []).flatMap((usage) =>
    usage?.absenceReasonId
      ? {
          id: usage.id,
          absenceReasonId: usage.absenceReasonId,
          dailyAmount: usage.dailyAmount,
          hourlyAmount: usage.hourlyAmount,
        }
      : [],
  ),
});

/** Without accounting codes, which not everybody may send: then they stay. */
const toShift = (shift: ParsedAbsenceVacancyDetail) => ({
  id: shift.id,
  date: shift.startDate,
  startTime: toSeconds(shift.startTimeLocal),
  endTime: toSeconds(shift.endTimeLocal),
  userHasOverridenTimes: shift.userHasOverridenTimes,
  locationId: shift.locationId,
  positionSchedulePeriodId: shift.positionSchedulePeriodId,
  needsReplacement: shift.needsReplacement,
  payCodeId: shift.payCodeId,
});

/** What is sent so that a saved absence loses these of its days, and the others stay just as they are. */
export function keepSettledDays(
  saved: ParsedAbsence,
  lost: readonly DateStr[] = splitAbsence(saved).coming,
): AbsenceUpdateInput {
  const kept = Object.keys(saved.details).filter((date) => !lost.includes(date));
  const { id, rowVersion, notesToApprover, adminOnlyNotes, ...absence } = withDays(saved, kept);
  return {
    id,
    rowVersion,
    notesToApprover,
    adminOnlyNotes,
    // Days only go: what there is to warn of was so before.
    ignoreWarnings: true,
    payWithPayPeriodIdOverride: false,
    details: Object.values(absence.details).map(toDay),
    vacancies: Object.entries(absence.vacancies).flatMap(([positionId, vacancy]) => {
      const { holdForManualFill, allowSubToAcceptPart, notesToReplacement, details, extraVacancyInfo } = vacancy;
      const needs = extraVacancyInfo?.needsReplacementDetails ?? [];
      // A need that is only known by its shifts is one all the same.
      const others = new Set(details.map(({ startDate }) => startDate));
      for (const { date } of needs) others.delete(date);
      const needsReplacementDetails = [
        ...needs.map(({ date, needsReplacement, positionSchedulePeriodIds }) => ({
          date,
          needsReplacement,
          positionSchedulePeriodIds: positionSchedulePeriodIds?.filter((period) => period !== null),
        })),
        ...[...others].map((date) => ({ date, needsReplacement: true })),
      ];
      if (needsReplacementDetails.length === 0) return [];
      const settings = { holdForManualFill, allowSubToAcceptPart, notesToReplacement };
      return { positionId, ...settings, needsReplacementDetails, details: details.map(toShift) };
    }),
  };
}
