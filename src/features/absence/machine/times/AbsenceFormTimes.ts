import type { DayPart } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { MinutesInterval } from '../foundations/MinutesInterval';
import type { ParsedSchedule } from '../schedules/parseSchedule';

/** The part of a day that the employee is away, as the form holds it. */
export const AbsenceFormTimes = variant({
  invalid: {},
  simple: fields<{ dayPart?: DayPart }>(),
  hourly: fields<{ startTime?: MinutesFromMidnight; endTime?: MinutesFromMidnight }>(),
  periodByPeriod: fields<{ startPeriod?: string; endPeriod?: string }>(),
});
export type AbsenceFormTimes = VariantOf<typeof AbsenceFormTimes>;

interface OnSchedule {
  schedule: ParsedSchedule;
  asStartEndTime: MinutesInterval;
}

/** The same once it was checked, with the day's schedule. Days of planned hours keep only their part. */
export const AbsenceValidatedTimes = variant({
  simple: fields<OnSchedule & { dayPart: DayPart }>(),
  hourly: fields<OnSchedule & { startTime: MinutesFromMidnight; endTime: MinutesFromMidnight }>(),
  periodByPeriod: fields<OnSchedule & { startPeriod: string; endPeriod: string }>(),
  plannedHours: fields<{ dayPart?: DayPart }>(),
});
export type AbsenceValidatedTimes = VariantOf<typeof AbsenceValidatedTimes>;

export const AbsenceFormTimeAction = variant({
  setDayPart: (payload: DayPart) => ({ payload }),
  setStartTime: (payload: MinutesFromMidnight) => ({ payload }),
  setEndTime: (payload: MinutesFromMidnight) => ({ payload }),
  setStartPeriod: (payload: string) => ({ payload }),
  setEndPeriod: (payload: string) => ({ payload }),
});
export type AbsenceFormTimeAction = VariantOf<typeof AbsenceFormTimeAction>;
