/*
 * Writes the two ends of a pay period as one title, naming the month once if both lie in it.
 */
import { format, isSameMonth, isValid } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from './dates';

/** The title of a pay period: "Jan 5-18" or "Jan 29 - Feb 11". */
export function composeTimesheetDateTitle(start?: Date | string | null, end?: Date | string | null) {
  const [first, last] = [readDate(start ?? ''), readDate(end ?? '')];
  // One missing or unreadable end is enough for this text.
  if (!isValid(first) || !isValid(last)) return t('Invalid date');
  return isSameMonth(first, last)
    ? `${format(first, 'MMM d')}-${format(last, 'd')}`
    : `${format(first, 'MMM d')} - ${format(last, 'MMM d')}`;
}
