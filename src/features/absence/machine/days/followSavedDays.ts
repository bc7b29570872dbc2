import type { DateStr } from '../foundations/dateStr';
import { OneOrMany } from '../foundations/OneOrMany';
import { recordEntries, recordFromEntries, recordMapValues } from '../foundations/records';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { absenceDaysAreEqual } from './absenceDaysAreDirty';
import { emptyAbsenceDays } from './emptyAbsenceDays';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';
import { listEdited, listSharedDates, setApart } from './sharedDates';
import { listKeptDates, listShifts } from './splitDates';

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

  const own: Record<DateStr, AbsenceDayEntry | undefined> = recordMapValues(
    days.apart ?? {},
    (entry, date) => entry && follow(entry, date),
  );
  if (!days.value) {
    const [fresh, edited] = [emptyAbsenceDays(now), listEdited(own)];
    return fresh.type === 'many'
      ? OneOrMany.many(edited)
      : setApart(fresh, Object.keys(edited), now, (date) => edited[date]);
  }
  // Nothing was meant for a day that somebody else has added since.
  for (const date of now.currentDays) if (!before.currentDays.includes(date)) own[date] = undefined;
  // Nor for one that has been verified. What was filled in for other days that are over stays though the absence goes on.
  for (const date of listKeptDates(now)) {
    if (!(date in own)) own[date] = isVerified(date, now) ? undefined : follow(days.value, date);
  }
  const rest = setApart(days, Object.keys(own), now, (date) => own[date]);
  if (rest.type === 'many' || !rest.value) return rest;
  const { value } = rest;
  const shared = listSharedDates(rest, now);
  const savedDate = shared.find((date) => before.originalDays[date] && now.originalDays[date]);
  if (savedDate === undefined) return rest;
  const whole = { ...getOriginalAbsenceDay(savedDate, now), ...follow(value, savedDate) };
  const entries = recordFromEntries(
    shared.map((date) => [date, now.originalDays[date] ? follow(value, date) : whole] as const),
  );
  const areAlike = recordEntries(entries).every(([date, entry]) =>
    absenceDaysAreEqual(whole, { ...getOriginalAbsenceDay(date, now), ...entry }),
  );
  return areAlike ? { ...rest, value: whole } : OneOrMany.many({ ...listEdited(own), ...entries });
}

const isVerified = (date: DateStr, { originalAbsence }: AbsenceDaysContext) =>
  originalAbsence !== undefined &&
  listShifts(originalAbsence).some(({ startDate, verifiedAtUtc }) => startDate === date && verifiedAtUtc);
