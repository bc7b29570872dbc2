/*
 * Answers for one position and day are narrowed step by step into the server's input, which lists
 * period ids only where a plain yes would not say enough.
 */
import type { AbsenceNeedsReplacementDetailInput } from '#/core/api/schema.generated';
import type { AbsenceValidatedTimes } from '../times/AbsenceFormTimes';
import { filterSchedulePeriodsForTimes } from '../times/filterSchedulePeriodsForTimes';
import type { AbsenceNeedsReplacementPositionEntry } from './AbsenceNeedsReplacement';

interface DayOfPosition {
  positionId: string;
  date: string;
  needsReplacement: AbsenceNeedsReplacementPositionEntry;
  times: AbsenceValidatedTimes;
}

/** What the server is sent of one position's substitute on one day. Without periods it takes those that need one. */
export function toNeedsReplacementDetailInput({
  positionId,
  date,
  needsReplacement: entry,
  times,
}: DayOfPosition): AbsenceNeedsReplacementDetailInput {
  if (entry.type === 'no') return { needsReplacement: false, date };
  // Has to come before the periods are read, since planned hours are sent without period ids, even
  // when the entry names some.
  if (times.type === 'plannedHours') return { needsReplacement: true, date };
  if (entry.type === 'periodByPeriod') {
    return { needsReplacement: true, date, positionSchedulePeriodIds: entry.periodIds };
  }
  const periods = filterSchedulePeriodsForTimes(times.schedule.positionSchedulePeriods, times).filter(
    (period) => period.positionId === positionId,
  );
  // An empty list passes too and is sent without ids. If one of three periods needs nobody, all
  // three ids are sent.
  return periods.every((period) => period.needsReplacement)
    ? { needsReplacement: true, date }
    : { needsReplacement: true, date, positionSchedulePeriodIds: periods.map(({ id }) => id) };
}
