import { addMonths, differenceInCalendarMonths, endOfMonth, endOfWeek, startOfMonth, startOfWeek } from 'date-fns';
import { readDate, toISODateString } from '#/core/time/dates';
import { listDays } from '#/core/time/listDays';

export type CalendarDay = {
  /** "yyyy-MM-dd" */
  dateString: string;
  /** Of the month, from 1. */
  day: number;
};

/** The first day of the month in which a day lies, or of the month so many months on. */
export const getMonth = (dateString: string, monthsOn = 0) =>
  toISODateString(addMonths(startOfMonth(readDate(dateString)), monthsOn));

/** How many months lie between two days, whatever days of them they are. */
export const countMonths = (from: string, to: string) => differenceInCalendarMonths(readDate(to), readDate(from));

/** The weeks that the month of a day touches, from Sunday to Saturday. */
export const getWeeks = (dateString: string): CalendarDay[][] => {
  const date = readDate(dateString);
  const days = listDays(startOfWeek(startOfMonth(date)), endOfWeek(endOfMonth(date))).map((day) => ({
    dateString: day,
    day: Number(day.slice(-2)),
  }));
  return Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7));
};
