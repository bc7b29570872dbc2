// A day is a text like "2026-03-04", a time of day counts the seconds from midnight,
// and both together make a local date-time like "2026-03-04T08:00:00".

const dayLength = 24 * 3600;
const twoDigits = (number) => String(number).padStart(2, '0');

export const addDays = (day, count) => new Date(Date.parse(day) + count * dayLength * 1000).toISOString().slice(0, 10);
export const weekday = (day) => new Date(day).getUTCDay();
export const weekStart = (day) => addDays(day, -weekday(day));

export function daysBetween(from, to) {
  const days = [];
  for (let day = from; day <= to; day = addDays(day, 1)) days.push(day);
  return days;
}

export const time = (hours, minutes = 0) => hours * 3600 + minutes * 60;
const timeText = (seconds) =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':');

/** A time of day past 24:00 falls on the next day. */
export const at = (day, seconds) =>
  seconds < dayLength ? `${day}T${timeText(seconds)}` : `${addDays(day, 1)}T${timeText(seconds - dayLength)}`;

export const earlier = (...times) => times.sort()[0];
export const later = (...times) => times.sort().at(-1);
export const dayOf = (local) => local.slice(0, 10);
export function timeOf(local) {
  const [hours, minutes, seconds = 0] = local.slice(11, 19).split(':').map(Number);
  return hours * 3600 + minutes * 60 + seconds;
}

export const minutesBetween = (start, end) => Math.round((Date.parse(end) - Date.parse(start)) / 60_000);
export const overlap = (a, b) => a.startTimeLocal < b.endTimeLocal && b.startTimeLocal < a.endTimeLocal;

/** The district's wall clock is that of the machine. */
export const toLocal = (date) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}T${date.toTimeString().slice(0, 8)}`;
export const toUtc = (local) => new Date(local).toISOString();

/** What the app sends as a date-time: a local one, an instant in UTC, or only a day. */
export const readLocal = (text) => (text.length === 10 ? `${text}T00:00:00` : toLocal(new Date(text)));
