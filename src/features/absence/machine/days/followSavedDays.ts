import type { DateStr } from '../foundations/dateStr';
import { OneOrMany } from '../foundations/OneOrMany';
import { recordMapValues } from '../foundations/records';
import { allocationsAreEqual } from '../reasons/allocationsAreEqual';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceDaysAreEqual } from './absenceDaysAreDirty';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';
import { isUnderWay } from './splitDates';
import { toggleAbsenceDay } from './toggleAbsenceDay';

/** Saved anew by somebody else, a day keeps what was changed on it here, and has the rest from there. */
export function followSavedDays(days: AbsenceDays, before: AbsenceDaysContext, now: AbsenceDaysContext): AbsenceDays {
  if (before.originalAbsence === now.originalAbsence) return days;
  const follow = (entry: AbsenceDayEntry, date: DateStr): AbsenceDayEntry => {
    const last = getOriginalAbsenceDay(date, before);
    if (!last || !getOriginalAbsenceDay(date, now)) return entry;
    const { reasons, ...rest } = entry;
    const hasOwnReasons = reasons && !allocationsAreEqual(last.reasons, reasons);
    return { ...(!absenceDaysAreEqual(last, rest) && rest), ...(hasOwnReasons && { reasons }) };
  };
  if (days.type === 'many') return OneOrMany.many(recordMapValues(days.values, follow));
  const [date, ...others] = now.currentDays;
  if (!days.value || date === undefined) return days;
  if (others.length === 0) return OneOrMany.one(follow(days.value, date));
  // Where one of them has been settled since, what was filled in for all days is shown for each.
  return isUnderWay(now) ? toggleAbsenceDay(days, now) : days;
}
