import type { ParsedAbsence } from '../loading/parseAbsence';

/** The days that the form covers now, and which of them are saved days that were kept. */
export function getDateLists(
  absence: Pick<ParsedAbsence, 'details'> | undefined,
  wipedDates: readonly string[],
  addedDates: readonly string[],
) {
  const wiped = new Set(wipedDates);
  const originalDays: Record<string, string> = {};
  for (const [date, detail] of Object.entries(absence?.details ?? {})) {
    if (!wiped.has(date)) originalDays[date] = detail.id;
  }
  const currentDays = [...new Set([...addedDates, ...Object.keys(originalDays)])].sort();
  return { originalDays, currentDays };
}
