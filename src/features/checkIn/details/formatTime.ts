import { formatIsoDateIfPossible } from '#/core/time/dates';

const SOME_DAY = '2022-01-01T';

/** "08:05:00" as "8:05 AM", and "12:30:00" as "12:30 noon". What is no time stays as it is. */
export function formatTime(time?: string | null) {
  if (!time) return '';
  const text = formatIsoDateIfPossible(`${SOME_DAY}${time}`, 'h:mm b');
  return text.startsWith(SOME_DAY) ? time : text;
}

/** "8:00 AM - 3:30 PM", as far as its ends are known. */
export const formatInterval = ({ startTime, endTime }: { startTime: string | null; endTime: string | null }) =>
  `${startTime ? `${formatTime(startTime)} - ` : ''}${formatTime(endTime)}`;
