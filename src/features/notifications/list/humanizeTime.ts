import { format, formatDistance, formatRelative, isSameDay, startOfDay, subDays } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';

/** "about 3 hours ago", "yesterday at 3:05 PM", "last Monday at 3:05 PM" or "Mar 7, 2024". */
export function humanizeTime(createdUtc: string, now = new Date()) {
  const created = readDate(createdUtc);
  if (isSameDay(created, now)) return `${formatDistance(created, now)} ${t('ago')}`;
  const isRecent = startOfDay(created) > subDays(startOfDay(now), 6);
  return isRecent ? formatRelative(created, now) : format(created, 'MMM d, yyyy');
}
