import type { DateStr } from '../foundations/dateStr';
import { recordEntries, recordFromEntries } from '../foundations/records';
import type { ParsedAbsence, ParsedAbsenceDetail } from '../loading/parseAbsence';

const none: Readonly<Record<DateStr, ParsedAbsenceDetail>> = {};

/** The saved days that have not been removed. */
export function getOriginalAbsenceDates(
  absence: ParsedAbsence | undefined,
  wipedDates: readonly DateStr[],
): Readonly<Record<DateStr, ParsedAbsenceDetail>> {
  if (!absence) return none;
  if (wipedDates.length === 0) return absence.details;
  const wiped = new Set(wipedDates);
  return recordFromEntries(recordEntries(absence.details).filter(([date]) => !wiped.has(date)));
}
