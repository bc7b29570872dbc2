import type { DateStr } from '../foundations/dateStr';
import { OneOrMany } from '../foundations/OneOrMany';
import { recordEntries, recordFromEntries, recordMapValues } from '../foundations/records';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceDaysAreEqual } from './absenceDaysAreDirty';
import { emptyAbsenceDays, savedDaysAreAlike } from './emptyAbsenceDays';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';
import { listSharedDates, setApart } from './sharedDates';
import { onlyDates } from './splitDates';

/** Saved anew by somebody else, a day keeps what was changed on it here, and has the rest from there. */
export function followSavedDays(days: AbsenceDays, before: AbsenceDaysContext, now: AbsenceDaysContext): AbsenceDays {
  if (before.originalAbsence === now.originalAbsence) return days;
  const follow = (entry: AbsenceDayEntry, date: DateStr): AbsenceDayEntry => {
    const saved = getOriginalAbsenceDay(date, before);
    if (!saved || !getOriginalAbsenceDay(date, now)) return entry;
    return Object.fromEntries(
      Object.entries(entry).filter(([part, own]) => !absenceDaysAreEqual(saved, { [part]: own })),
    );
  };
  if (days.type === 'many') return OneOrMany.many(recordMapValues(days.values, follow));

  const own = recordFromEntries(
    recordEntries(days.apart ?? {}).flatMap(([date, entry]) => (entry ? [[date, follow(entry, date)] as const] : [])),
  );
  const { value } = days;
  if (!value) {
    const fresh = emptyAbsenceDays(now);
    return fresh.type === 'many' ? OneOrMany.many(own) : setApart(fresh, Object.keys(own), now, (date) => own[date]);
  }
  // Nothing was meant for a day that somebody else has added since.
  const added = now.currentDays.filter((date) => !before.currentDays.includes(date));
  const rest = setApart(days, [...added, ...Object.keys(own)], now, (date) => own[date]);
  if (rest.type === 'many') return rest;
  const shared = listSharedDates(rest, now);
  const savedDate = shared.find((date) => before.originalDays[date] && now.originalDays[date]);
  if (savedDate === undefined || !savedDaysAreAlike(onlyDates(before, shared))) return rest;
  const changed = follow(value, savedDate);
  const whole = { ...getOriginalAbsenceDay(savedDate, now), ...changed };
  if (savedDaysAreAlike(onlyDates(now, shared))) return { ...rest, value: whole };
  const entries = shared.map((date) => [date, now.originalDays[date] ? changed : whole] as const);
  return OneOrMany.many({ ...own, ...recordFromEntries(entries) });
}
