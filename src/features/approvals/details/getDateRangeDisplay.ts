import { format, isSameDay, isSameMonth, isValid } from 'date-fns';

/** "Sep 5", "Sep 5 - 9" or "Sep 28 - Oct 3"; nothing for what is no date. */
export function getDateRangeDisplay(start: Date, end: Date) {
  if (!isValid(start) || !isValid(end)) return '';
  const first = format(start, 'MMM d');
  if (isSameDay(start, end)) return first;
  return `${first} - ${format(end, isSameMonth(start, end) ? 'd' : 'MMM d')}`;
}
