import type { DateStr } from '../foundations/dateStr';
import { toggleOneOrMany } from '../foundations/OneOrMany';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceDaysAreEqual } from './absenceDaysAreDirty';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';

/** Switches between one entry for all days and an entry for each. */
export function toggleAbsenceDay(days: AbsenceDays, context: AbsenceDaysContext): AbsenceDays {
  const { currentDays } = context;
  const getSaved = (date: DateStr): AbsenceDayEntry | undefined => getOriginalAbsenceDay(date, context);
  return shareSavedDay(toggleOneOrMany(days, currentDays, getSaved, absenceDaysAreEqual), currentDays[0], context);
}

/** What the shared entry doesn't hold would differ from day to day: this saved day then says it for all. */
export function shareSavedDay(days: AbsenceDays, date: DateStr | undefined, context: AbsenceDaysContext): AbsenceDays {
  const saved = days.type === 'one' && date !== undefined ? getOriginalAbsenceDay(date, context) : undefined;
  if (days.type === 'many' || !saved) return days;
  const isWhole = Object.keys(saved).every((part) => days.value && part in days.value);
  return isWhole ? days : { ...days, value: { ...saved, ...days.value } };
}
