import type { DateStr } from '../foundations/dateStr';
import { getOomEntry, toggleOneOrMany } from '../foundations/OneOrMany';
import { needsReplacementAreEqual } from '../substitutes/needsReplacementAreEqual';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceDaysAreEqual } from './absenceDaysAreDirty';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';
import { getNeedsContext, resolveNeeds } from './resolveDay';
import { setApart } from './sharedDates';
import { listKeptDates, onlyMeantDates } from './splitDates';

/** Switches between one entry for all days that are meant with the absence, and an entry for each. */
export function toggleAbsenceDay(days: AbsenceDays, context: AbsenceDaysContext): AbsenceDays {
  const meant = days.type === 'many' ? onlyMeantDates(context) : context;
  const getSaved = (date: DateStr): AbsenceDayEntry | undefined => getOriginalAbsenceDay(date, context);
  const toggled = toggleOneOrMany(days, meant.currentDays, getSaved, absenceDaysAreEqual);
  if (toggled.type === 'many') return toggled;
  const shared = shareNeeds(shareSavedDay(toggled, meant.currentDays[0], context), meant);
  return setApart(shared, listKeptDates(context), context, (date) => getOomEntry(days, date));
}

/** Of a day that was shorter, the server knows fewer needs: where they would differ, those of the first day hold for all. */
function shareNeeds(days: AbsenceDays, context: AbsenceDaysContext): AbsenceDays {
  if (days.type === 'many') return days;
  const needsOn = (date: DateStr) => resolveNeeds(days.value, getNeedsContext(days.value, date, context), context);
  const [first, ...others] = context.currentDays.map(needsOn);
  if (!first || others.every((needs) => needsReplacementAreEqual(first, needs))) return days;
  return { ...days, value: { ...days.value, needsReplacement: first } };
}

/** What the shared entry doesn't hold would differ from day to day: this saved day then says it for all. */
export function shareSavedDay(days: AbsenceDays, date: DateStr | undefined, context: AbsenceDaysContext): AbsenceDays {
  const saved = days.type === 'one' && date !== undefined ? getOriginalAbsenceDay(date, context) : undefined;
  if (days.type === 'many' || !saved) return days;
  const isWhole = Object.keys(saved).every((part) => days.value && part in days.value);
  return isWhole ? days : { ...days, value: { ...saved, ...days.value } };
}
