import { oneOrManyIsDirty } from '../foundations/OneOrMany';
import { allocationsAreEqual } from '../reasons/allocationsAreEqual';
import { needsReplacementAreEqual } from '../substitutes/needsReplacementAreEqual';
import { timesAreEqual } from '../times/timesAreEqual';
import { plannedHoursAreEqual } from '../times/unifyPlannedHours';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';

const follows = <Part>(original: Part | undefined, part: Part | undefined, equal: (a: Part, b: Part) => boolean) =>
  part === undefined || part === original || (original !== undefined && equal(original, part));

/** Whether an entry leaves the saved day as it is. What it doesn't hold, it doesn't change. */
export const absenceDaysAreEqual = (original: AbsenceDayEntry, entry: AbsenceDayEntry) =>
  follows(original.reasons, entry.reasons, allocationsAreEqual) &&
  follows(original.plannedHours, entry.plannedHours, plannedHoursAreEqual) &&
  follows(original.times, entry.times, timesAreEqual) &&
  follows(original.needsReplacement, entry.needsReplacement, needsReplacementAreEqual);

/** Whether some day is new or differs from what was saved. */
export const absenceDaysAreDirty = (days: AbsenceDays, context: AbsenceDaysContext): boolean =>
  oneOrManyIsDirty(
    days,
    context.currentDays,
    (date): AbsenceDayEntry | undefined => getOriginalAbsenceDay(date, context),
    absenceDaysAreEqual,
  );
