import { format, isValid, set, startOfToday } from 'date-fns';
import { DayPart } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { secondsSinceMidnight } from '#/core/time/times';
import type { TimeOfDay, VacancyForm } from './VacancyForm';
import { valuesOn } from './valuesOn';

/** Today at that time on the clock, also on the day on which the clock is changed. */
export const convertSecondsToTime = (seconds: number) => set(startOfToday(), { seconds });

/** Today at that time, as the form's pickers write it. */
export const toTimeText = (time: Date) => format(time, "yyyy-MM-dd'T'HH:mm:ssxxx");

export function convertStringToDate(value: TimeOfDay) {
  const date = readDate(value);
  return isValid(date) ? date : undefined;
}

const readTime = (value: TimeOfDay | undefined) => {
  const date = value && convertStringToDate(value);
  return date ? secondsSinceMidnight(date) : undefined;
};

/** For a school whose schedule doesn't say: 8:30, 1:00 and 4:00. */
const usual = { startTime: 30_600, halfDayMorningEnd: 46_800, halfDayAfternoonStart: 46_800, endTime: 57_600 };

/**
 * When a day of the vacancy starts and ends, in seconds from midnight. What nobody has chosen yet is missing, and so is
 * what the schedule doesn't have, such as the half of an afternoon.
 */
export function dayPartToSeconds(vacancy: VacancyForm, date: string) {
  const values = valuesOn(vacancy, date);
  if (values?.TIME?.id === DayPart.Hourly) {
    return { startTime: readTime(values.START_TIME), endTime: readTime(values.END_TIME) };
  }
  const schedule = vacancy.DATES?.[date]?.keptSchedule ?? vacancy.BELL_SCHEDULE;
  const variant = { ...usual, ...schedule?.variants?.[0] };
  const isAfternoon = values?.TIME?.id === DayPart.HalfDayAfternoon;
  const isMorning = values?.TIME?.id === DayPart.HalfDayMorning;
  return {
    startTime: (isAfternoon ? variant.halfDayAfternoonStart : variant.startTime) ?? undefined,
    endTime: (isMorning ? variant.halfDayMorningEnd : variant.endTime) ?? undefined,
  };
}
