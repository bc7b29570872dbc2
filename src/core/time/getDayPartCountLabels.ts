/*
 * Sums up the days of an absence by kind and writes each sum with its label. A first pass collects
 * the amounts in a map, and a second turns each into a text, with singular or plural chosen by the
 * amount.
 */
import { DayPart } from '#/core/api/schema.generated';

/** One day of an absence. */
export interface DayPartEntry {
  dayPart?: DayPart | null;
  dayPortion?: number | null;
  hourDuration: number;
}

/**
 * A kind that is not listed has no label. The quarter days share their words but are counted
 * apart, so two different quarters give "1 Quarter Day" twice.
 */
const labels: Partial<Record<DayPart, [singular: string, plural: string]>> = {
  [DayPart.FullDay]: ['Full Day', 'Full Days'],
  [DayPart.HalfDayMorning]: ['Half Day AM', 'Half Days AM'],
  [DayPart.HalfDayAfternoon]: ['Half Day PM', 'Half Days PM'],
  [DayPart.Hourly]: ['Hour', 'Hours'],
  [DayPart.QuarterDayEarlyMorning]: ['Quarter Day', 'Quarter Days'],
  [DayPart.QuarterDayLateMorning]: ['Quarter Day', 'Quarter Days'],
  [DayPart.QuarterDayEarlyAfternoon]: ['Quarter Day', 'Quarter Days'],
  [DayPart.QuarterDayLateAfternoon]: ['Quarter Day', 'Quarter Days'],
  [DayPart.PeriodByPeriod]: ['Partial Day', 'Partial Days'],
};

export function determineDayPartLabel(dayPart: DayPart, amount: number, translate: (key: string) => string) {
  const [singular, plural] = labels[dayPart] ?? [];
  // Up to 1 is singular, as in "0.33 Hour"; 1.5 is already plural.
  const label = amount > 1 ? plural : singular;
  return label && translate(label);
}

/** "2 Full Days", "3.5 Hours": one text for each kind of day, in the order in which they first come. */
export function getDayPartCountLabels(dayParts: readonly DayPartEntry[], translate: (key: string) => string) {
  const amounts = new Map<DayPart, number>();
  for (const { dayPart, hourDuration } of dayParts) {
    if (!dayPart) continue;
    // Hours are added up, while any other kind counts one for each entry: 1.5 and 1 hours make
    // 2.5.
    amounts.set(dayPart, (amounts.get(dayPart) ?? 0) + (dayPart === DayPart.Hourly ? hourDuration : 1));
  }
  return [...amounts].map(([dayPart, amount]) =>
    [Number(amount.toFixed(2)), determineDayPartLabel(dayPart, amount, translate)]
      .filter((part) => part !== undefined)
      .join(' '),
  );
}
