import { format, isValid, lightFormat, parseISO } from 'date-fns';

/** A text without an offset is local time, and a date alone is that day's local midnight. */
export const readDate = (value: Date | string) => (typeof value === 'string' ? parseISO(value) : value);

/** The local calendar day as "yyyy-MM-dd", or "" for an invalid date. */
export const toISODateString = (date: Date) => (isValid(date) ? lightFormat(date, 'yyyy-MM-dd') : '');

/** Formats a text that holds a date. Any other text, such as "Not Available", stays as it is. */
export function formatIsoDateIfPossible(text: string | null | undefined, pattern: string) {
  if (!text) return '';
  const date = parseISO(text);
  return isValid(date) ? format(date, pattern) : text;
}

export function formatDateIfPossible(value: string | null | undefined, pattern: string): string;
export function formatDateIfPossible<Value>(value: Value, pattern: string): Value | string;
export function formatDateIfPossible(value: unknown, pattern: string) {
  if (!value) return '';
  if (typeof value === 'string') return formatIsoDateIfPossible(value, pattern);
  return isValid(value) ? format(value as Date | number, pattern) : value;
}

/** "Fri, Jan 5", "Fri - Sun, Jan 5 - 7" or "Wed - Fri, Jan 31 - Feb 2". */
export function formatDateRangeLabel(start?: Date | string | null, end?: Date | string | null) {
  if (!start || !end) return '';
  const [first, last] = [readDate(start), readDate(end)];
  if (!isValid(first) || !isValid(last)) return '';

  const day = format(first, 'EEE, MMM d');
  if (day === format(last, 'EEE, MMM d')) return day;
  const lastDay = format(last, format(first, 'MMM') === format(last, 'MMM') ? 'd' : 'MMM d');
  return `${format(first, 'EEE')} - ${format(last, 'EEE')}, ${format(first, 'MMM d')} - ${lastDay}`;
}
