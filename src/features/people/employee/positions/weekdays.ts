/*
 * Orders weekdays by their place in daysOfWeekOrdered and shortens them to a label, in which three
 * or more days in a row become a range.
 */
import type { DayOfWeek } from '#/core/api/schema.generated';
import { daysOfWeekOrdered } from '#/core/constants/calendar';
import { getDisplayName } from './enumLabels';

type Day = DayOfWeek | null | undefined;

const place = (day: DayOfWeek) => daysOfWeekOrdered.indexOf(day);

/** A day that is missing stands anywhere. */
export const compareDaysOfWeek = (a: Day, b: Day) => (a && b ? Math.sign(place(a) - place(b)) : 0);

/**
 * The filter makes a new array, so sorting leaves the caller's list as it was.
 */
export const sortDaysOfWeek = (days?: readonly Day[] | null) =>
  (days ?? []).filter((day) => day !== null && day !== undefined).sort(compareDaysOfWeek);

/** "Mon - Fri" or "Mon, Tue, Thu - Sat", for days in the week's order. */
export function buildDaysLabel(days: readonly DayOfWeek[], t: (key: string) => string) {
  const isNext = (day?: DayOfWeek, next?: DayOfWeek) =>
    day !== undefined && next !== undefined && place(next) === place(day) + 1;
  let text = '';
  // Monday, Tuesday, Wednesday, Friday grows as "Mon, ", "Mon - ", "Mon - Wed, " and "Mon - Wed,
  // Fri". Days inside a range add at most the one dash.
  days.forEach((day, index) => {
    const [previous, next] = [days[index - 1], days[index + 1]];
    const label = getDisplayName('dayOfWeekShort', day, t) ?? '';
    if (next === undefined) text += label;
    else if (!isNext(previous, day) || !isNext(day, next)) text += `${label}, `;
    else if (!text.endsWith('- ')) text = `${text.replace(/, $/, '')} - `;
  });
  return text;
}
