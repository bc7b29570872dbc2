/*
 * Applies an edit to one position's answer on whether a substitute is needed, and returns new
 * values instead of changing the old. The record's reducer picks the entry and hands it to
 * entryReducer, which first finds the position's periods within the absence's times. Those periods
 * decide what a yes means and when a choice by period amounts to the entire absence.
 */
import type { ParsedSchedulePeriod } from '../schedules/parseSchedule';
import {
  type AbsenceNeedsReplacementAction,
  type AbsenceNeedsReplacementContext,
  type AbsenceNeedsReplacementEntryAction,
  AbsenceNeedsReplacementPositionEntry,
  type AbsenceNeedsReplacementRecord,
} from './AbsenceNeedsReplacement';
import { getScheduledPositionPeriodsForTimes } from './getScheduledPositionPeriodsForTimes';

type Entry = AbsenceNeedsReplacementPositionEntry;
const { entireAbsence, no, periodByPeriod } = AbsenceNeedsReplacementPositionEntry;

/** An edit of one position, given what is in force for all of them. */
export function needsReplacementReducer(
  record: AbsenceNeedsReplacementRecord,
  { positionId, action }: AbsenceNeedsReplacementAction,
  context: AbsenceNeedsReplacementContext,
): AbsenceNeedsReplacementRecord {
  // A position without an entry can't be edited into the record: the same record comes back.
  const entry = record[positionId];
  return entry ? { ...record, [positionId]: entryReducer(entry, action, context, positionId) } : record;
}

/** An action that doesn't fit the entry leaves it as it is. */
export function entryReducer(
  entry: Entry,
  action: AbsenceNeedsReplacementEntryAction,
  { scheduleDate, times }: Pick<AbsenceNeedsReplacementContext, 'scheduleDate' | 'times'>,
  positionId: string,
): Entry {
  // Without a schedule this list is empty, and a yes then means the entire absence.
  const periods = getScheduledPositionPeriodsForTimes(scheduleDate?.scheduledPositions ?? [], times).filter(
    (period) => period.positionId === positionId,
  );
  // Unlike defaultYesValue, this can give an empty list, if no period needs a substitute.
  const needing = () => periodByPeriod({ periodIds: needingIds(periods) });
  const isAnswered = entry.type !== 'needsSpecification';

  switch (action.type) {
    case 'specifyAmbiguiousEntry':
      // Only an open question is answered here; the toggle below is for answered ones.
      if (isAnswered) return entry;
      return action.value ? defaultYesValue(periods) : no();
    case 'toggle':
      if (!isAnswered) return entry;
      return entry.type === 'no' ? defaultYesValue(periods) : no();
    case 'toggleEntireAbsence':
      if (entry.type === 'entireAbsence') return needing();
      return entry.type === 'periodByPeriod' ? entireAbsence() : entry;
    case 'setStatus':
      // Returning early keeps the chosen periods, which would otherwise be reset to those that
      // need somebody.
      if (entry.type === action.status) return entry;
      if (action.status === 'periodByPeriod') return needing();
      return action.status === 'no' ? no() : entireAbsence();
    case 'togglePeriod':
      return togglePeriod(entry, action.periodId, periods);
  }
}

const needingIds = (periods: readonly ParsedSchedulePeriod[]) =>
  periods.filter((period) => period.needsReplacement).map(({ id }) => id);

/** What "a substitute is needed" means for a position on a day with these periods. */
export function defaultYesValue(periods: readonly ParsedSchedulePeriod[]): Entry {
  const needing = needingIds(periods);
  const [first] = periods;
  // Also true for no periods at all, as 0 equals 0.
  if (needing.length === periods.length) return entireAbsence();
  // A lone period that needs nobody by itself is still named, since the yes can only mean that
  // one.
  if (first && periods.length === 1) return periodByPeriod({ periodIds: [first.id] });
  return needing.length > 0 ? periodByPeriod({ periodIds: needing }) : entireAbsence();
}

function togglePeriod(entry: Entry, periodId: string, periods: readonly ParsedSchedulePeriod[]): Entry {
  const toggle = (ids: readonly string[]) =>
    ids.includes(periodId) ? ids.filter((id) => id !== periodId) : [...ids, periodId];
  // The entire absence is first spelled out: without b, the periods a, b and c become a and c.
  if (entry.type === 'entireAbsence') return periodByPeriod({ periodIds: toggle(periods.map(({ id }) => id)) });
  if (entry.type !== 'periodByPeriod') return entry;
  const periodIds = toggle(entry.periodIds);
  // Adding the last one that was missing turns the list back into the entire absence.
  return periodIds.length === periods.length ? entireAbsence() : periodByPeriod({ periodIds });
}
