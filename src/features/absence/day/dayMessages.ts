/*
 * Turns the error records of a day into texts, placed at the rows they belong to. A time error can
 * speak at the main row, at the start, at the end or at both ends. Reasons and positions get a
 * single text, or undefined when their row has nothing to say.
 */
import { t } from '#/core/text';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import type { AbsenceDayErrors, AbsenceReasonError, AbsenceTimeError } from '../machine';

/** What is said under the rows of a day's time. */
export interface TimeMessages {
  main?: string;
  start?: string;
  end?: string;
}

const clock = (minutesFromMidnight: number) => minutesFromMidnightToFormatString({ minutesFromMidnight });

/**
 * Drops the text of the end that is there: 'missingStart' keeps only start, 'missingStartAndEnd'
 * keeps both.
 */
const ofEnds = (missing: 'missingStart' | 'missingEnd' | 'missingStartAndEnd', start: string, end: string) => ({
  start: missing === 'missingEnd' ? undefined : start,
  end: missing === 'missingStart' ? undefined : end,
});

export function getTimeMessages(error: AbsenceTimeError | undefined): TimeMessages {
  switch (error?.type) {
    // A day without a time error lands here. The empty object lets callers read main, start and
    // end without a check.
    case undefined:
      return {};
    case 'hourly':
      return ofEnds(error.payload, t('Missing start time'), t('Missing end time'));
    case 'periodByPeriod':
      return ofEnds(error.payload, t('Missing start period'), t('Missing end period'));
    case 'sameStartEndTimes':
      return { start: t('Same start and end times'), end: t('Same start and end times') };
    case 'invalidDayPart':
      return { main: t('Invalid day part') };
    case 'missingPositionDate':
      return { main: t('Missing position date') };
    case 'missingPeriod':
      return { main: t('Missing period') };
    case 'onlyOnClosedDays':
      return { main: t('Only on closed days') };
    case 'overlapsAbsence': {
      // The error counts in minutes from midnight: 480 and 750 become '8:00 AM' and '12:30 PM'.
      const times = { start: clock(error.start), end: clock(error.end) };
      return { main: t('Overlaps with absence from {{start}} to {{end}}', times) };
    }
  }
}

export function getReasonMessage(error: AbsenceReasonError | undefined) {
  switch (error?.type) {
    case undefined:
      return undefined;
    case 'missingReasons':
      return t('Required.');
    case 'incompleteReasons':
      return t('Reason selections not complete.');
    case 'hoursMismatch': {
      const { actualHours, hoursInDay } = error;
      // Each branch subtracts the smaller number from the larger, so no amount is negative: 9
      // hours in a day of 8 give an excess of 1, and 7 give a lack of 1.
      return actualHours > hoursInDay
        ? t('Too much time allocated.', { hoursInDay, excess: actualHours - hoursInDay })
        : t('Not enough time allocated.', { hoursInDay, lack: hoursInDay - actualHours });
    }
  }
}

/** A position's planned hours are wrong on its own page. Where the day has a row for them, that row says so. */
export function getPositionMessage(errors: AbsenceDayErrors['errors'] | undefined, hasHoursRow: boolean) {
  // Stands before the check for an hours row, so this error shows even on a day that has one.
  if (errors?.position) return t('Please select at least one position.');
  if (hasHoursRow || !errors?.plannedHours?.length) return undefined;
  // One missing schedule is enough for the first text, whatever other errors are in the list.
  return errors.plannedHours.some(({ type }) => type === 'missingSchedule')
    ? t('Missing schedule details for one or more positions.')
    : t('Schedule conflicts for one or more positions.');
}
