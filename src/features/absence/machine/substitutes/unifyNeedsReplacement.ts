import { CalendarDayType, NeedsReplacement } from '#/core/api/schema.generated';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';
import type { ParsedSchedulePeriod } from '../schedules/parseSchedule';
import {
  type AbsenceNeedsReplacementContext,
  AbsenceNeedsReplacementPositionEntry,
  type AbsenceNeedsReplacementRecord,
} from './AbsenceNeedsReplacement';
import { getOriginalNeedsReplacement } from './getOriginalNeedsReplacement';
import { getReplacementRecord } from './getReplacementRecord';
import { getScheduledPositionPeriodsForTimes } from './getScheduledPositionPeriodsForTimes';

const { entireAbsence, needsSpecification, no, periodByPeriod } = AbsenceNeedsReplacementPositionEntry;

/** Who needs a substitute on a day: as the form says, else the server, else the settings of the positions. */
export function unifyNeedsReplacement(
  edits: AbsenceNeedsReplacementRecord | undefined,
  context: AbsenceNeedsReplacementContext,
  originalAbsence?: ParsedAbsence,
  projectedAbsence?: ProjectedAbsence,
): AbsenceNeedsReplacementRecord {
  const periods = getScheduledPositionPeriodsForTimes(context.scheduleDate?.scheduledPositions ?? [], context.times);
  const read = (projection?: ProjectedAbsence) =>
    getReplacementRecord(context.activePositionIds, projection, originalAbsence, context.date);
  // A day that somebody else has just added is in no projection yet.
  const known = read(projectedAbsence) ?? read();
  return {
    ...(known ? getOriginalNeedsReplacement(periods, known) : defaultNeedsReplacement(periods, context)),
    ...edits,
  };
}

/** What holds on a day of which nothing was said yet. */
export function defaultNeedsReplacement(
  periods: readonly ParsedSchedulePeriod[],
  { activePositionIds, effectivePositionLookup, role, scheduleDate }: AbsenceNeedsReplacementContext,
): AbsenceNeedsReplacementRecord {
  const isTeacherWorkDay = (scheduleDate?.contracts ?? []).some(
    (contract) => contract.calendarDayTypeId === CalendarDayType.TeacherWorkDay,
  );
  const record: AbsenceNeedsReplacementRecord = {};
  for (const positionId of activePositionIds) {
    const setting = effectivePositionLookup[positionId]?.needsReplacement;
    const own = periods.filter((period) => period.positionId === positionId);
    const isAsked = setting === NeedsReplacement.Sometimes && role === 'employee';
    const entry = isAsked ? (isTeacherWorkDay ? no() : needsSpecification()) : defaultEntry(setting, own);
    if (entry) record[positionId] = entry;
  }
  return record;
}

/** None when there is nothing on this day that a substitute could take over. */
function defaultEntry(setting: NeedsReplacement | null | undefined, periods: readonly ParsedSchedulePeriod[]) {
  if (setting === NeedsReplacement.No) return no();
  if (!setting || periods.length === 0) return undefined;
  const needing = periods.filter((period) => period.needsReplacement);
  if (needing.length === 0) return no();
  return needing.length < periods.length ? periodByPeriod({ periodIds: needing.map(({ id }) => id) }) : entireAbsence();
}
