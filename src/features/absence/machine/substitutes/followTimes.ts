import { recordMapValues } from '../foundations/records';
import type { ParsedSchedulePeriod } from '../schedules/parseSchedule';
import {
  type AbsenceNeedsReplacementContext,
  AbsenceNeedsReplacementPositionEntry,
  type AbsenceNeedsReplacementRecord,
} from './AbsenceNeedsReplacement';
import { getScheduledPositionPeriodsForTimes } from './getScheduledPositionPeriodsForTimes';
import { needsReplacementAreEqual } from './needsReplacementAreEqual';
import { defaultYesValue } from './needsReplacementReducer';
import { defaultNeedsReplacement } from './unifyNeedsReplacement';

type Entry = AbsenceNeedsReplacementPositionEntry;
type Periods = readonly ParsedSchedulePeriod[];

/**
 * Who needs a substitute when a day lasts longer or shorter than it did. Nobody has been asked yet about what is covered
 * only now: it begins as on a new day, or a class would be left alone.
 */
export function followTimes(
  record: AbsenceNeedsReplacementRecord,
  before: AbsenceNeedsReplacementContext,
  now: AbsenceNeedsReplacementContext,
): AbsenceNeedsReplacementRecord {
  const [periodsBefore, periods] = [before, now].map(listPeriods) as [Periods, Periods];
  const defaults = defaultNeedsReplacement(periods, now);
  const followed = now.activePositionIds.map((positionId) => {
    const isOwn = (period: ParsedSchedulePeriod) => period.positionId === positionId;
    const [ownBefore, own] = [periodsBefore.filter(isOwn), periods.filter(isOwn)];
    const entry = record[positionId];
    const isNew = own.length > 0 && ownBefore.length === 0 && entry?.type !== 'entireAbsence';
    return [positionId, isNew || !entry ? defaults[positionId] : follow(entry, ownBefore, own)] as const;
  });
  return Object.fromEntries(followed.filter((pair): pair is readonly [string, Entry] => pair[1] !== undefined));
}

/** Whether the same classes are covered: a whole day names none of them, or each that needs somebody. */
export function coverTheSame(
  a: AbsenceNeedsReplacementRecord,
  b: AbsenceNeedsReplacementRecord,
  context: AbsenceNeedsReplacementContext,
) {
  const periods = listPeriods(context);
  const byPeriods = (record: AbsenceNeedsReplacementRecord) =>
    recordMapValues(record, (entry, positionId) =>
      entry.type === 'entireAbsence'
        ? defaultYesValue(periods.filter((period) => period.positionId === positionId))
        : entry,
    );
  return needsReplacementAreEqual(byPeriods(a), byPeriods(b));
}

/** Without those that the times only touch. */
const listPeriods = ({ scheduleDate, times }: AbsenceNeedsReplacementContext): Periods =>
  getScheduledPositionPeriodsForTimes(scheduleDate?.scheduledPositions ?? [], times).filter(
    ({ startTime, endTime }) => startTime.minutesFromMidnight !== endTime.minutesFromMidnight,
  );

function follow(entry: Entry, before: Periods, now: Periods): Entry {
  if (entry.type === 'entireAbsence') {
    return before.every((period) => period.needsReplacement) ? defaultYesValue(now) : entry;
  }
  if (entry.type !== 'periodByPeriod') return entry;
  const wasCovered = new Set(before.map(({ id }) => id));
  const periodIds = now
    .filter(({ id, needsReplacement }) => (wasCovered.has(id) ? entry.periodIds.includes(id) : needsReplacement))
    .map(({ id }) => id);
  // Nothing is left of what was to be covered. Somebody was wanted: not even one class would get them.
  if (periodIds.length === 0) return defaultYesValue(now);
  return periodIds.length === now.length
    ? AbsenceNeedsReplacementPositionEntry.entireAbsence()
    : AbsenceNeedsReplacementPositionEntry.periodByPeriod({ periodIds });
}
