import { DayPart } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import type { BellVariant, DayPartOption } from './VacancyForm';

const labels: Partial<Record<DayPart, string>> = {
  [DayPart.FullDay]: 'Full Day',
  [DayPart.HalfDayMorning]: 'Half Day AM',
  [DayPart.HalfDayAfternoon]: 'Half Day PM',
  [DayPart.Hourly]: 'Hourly',
  [DayPart.QuarterDayEarlyMorning]: 'Quarter Day Early Morning',
  [DayPart.QuarterDayLateMorning]: 'Quarter Day Late Morning',
  [DayPart.QuarterDayEarlyAfternoon]: 'Quarter Day Early Afternoon',
  [DayPart.QuarterDayLateAfternoon]: 'Quarter Day Late Afternoon',
  [DayPart.PeriodByPeriod]: 'Partial Day',
};

export const dayPartToLabel = (dayPart: DayPart) => t(labels[dayPart] ?? 'Other');

const toOption = (id: DayPart): DayPartOption => ({ id, name: dayPartToLabel(id) });

/** What the form offers, in this order. */
export const DAY_PART_OPTIONS = [DayPart.FullDay, DayPart.HalfDayMorning, DayPart.HalfDayAfternoon, DayPart.Hourly].map(
  toOption,
);

export interface DayPartSpan {
  id: DayPart;
  /** Seconds from midnight, as the end. */
  start: number | null;
  end: number | null;
}

/** From when to when the parts of a school's day last. */
export function getDayParts(variant: BellVariant | null | undefined): DayPartSpan[] {
  if (!variant) return [];
  const { startTime, endTime, halfDayMorningEnd, halfDayAfternoonStart } = variant;
  return [
    { id: DayPart.FullDay, start: startTime, end: endTime },
    { id: DayPart.HalfDayMorning, start: startTime, end: halfDayMorningEnd },
    { id: DayPart.HalfDayAfternoon, start: halfDayAfternoonStart, end: endTime },
    { id: DayPart.Hourly, start: startTime, end: endTime },
  ];
}

interface SavedTimes {
  startTimeLocalTimeSpan: number | null;
  endTimeLocalTimeSpan: number | null;
}

/** The part of the day that a saved day's times are. A shift from or until midnight, which is 0, has its hours. */
export function getTimeValue(
  spans: readonly DayPartSpan[],
  { startTimeLocalTimeSpan: from, endTimeLocalTimeSpan: to }: SavedTimes,
): DayPart {
  if (from === null || to === null) return DayPart.FullDay;
  return spans.find(({ start, end }) => start === from && end === to)?.id ?? DayPart.Hourly;
}
