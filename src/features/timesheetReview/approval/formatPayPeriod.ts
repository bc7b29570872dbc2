/*
 * Writes a pay period as one line of text, leaving out the part in parentheses when there is no
 * pay date to show.
 */
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';

type Day = string | null;

/** "Jan 6 - Jan 19 (pay Jan 24)" */
export function formatPayPeriod(startDate: Day, endDate: Day, payDate: Day) {
  const [start, end, pay] = [startDate, endDate, payDate].map((day) => formatIsoDateIfPossible(day, 'MMM d'));
  if (!pay) return `${start} - ${end}`;
  return t('{{start}} - {{end}} (pay {{pay}})', { start, end, pay });
}
