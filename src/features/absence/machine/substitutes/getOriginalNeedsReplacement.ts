import { recordMapValues } from '../foundations/records';
import type { ParsedSchedulePeriod } from '../schedules/parseSchedule';
import { AbsenceNeedsReplacementPositionEntry, type AbsenceNeedsReplacementRecord } from './AbsenceNeedsReplacement';
import type { ReplacementRecord } from './getReplacementRecord';

const { entireAbsence, no, periodByPeriod } = AbsenceNeedsReplacementPositionEntry;

/** The entries that stand for what the server says of a day, given the periods that the day's times cover. */
export const getOriginalNeedsReplacement = (
  periods: readonly ParsedSchedulePeriod[],
  serverRecord: ReplacementRecord,
): AbsenceNeedsReplacementRecord =>
  recordMapValues(serverRecord, (detail, positionId) => {
    if (!detail?.needsReplacement) return no();
    const periodIds = (detail.positionSchedulePeriodIds ?? []).filter((id) => id !== null);
    const own = periods.filter((period) => period.positionId === positionId);
    // What was chosen for several days may name a class that this one doesn't reach, and leave out its break.
    const isEntire = periodIds.length === own.length && own.every(({ id }) => periodIds.includes(id));
    return periodIds.length === 0 || isEntire ? entireAbsence() : periodByPeriod({ periodIds });
  });
