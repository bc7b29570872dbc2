import { elementsAreEqual } from '../foundations/lists';
import { OneOrMany } from '../foundations/OneOrMany';
import { recordFromEntries } from '../foundations/records';
import { allocationsAreEqual } from '../reasons/allocationsAreEqual';
import { needsReplacementAreEqual } from '../substitutes/needsReplacementAreEqual';
import { getActivePositionIds } from '../times/getActivePositionIds';
import { timesAreEqual } from '../times/timesAreEqual';
import { plannedHoursAreEqual } from '../times/unifyPlannedHours';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { canUseUnifiedAbsenceDay } from './canUseUnifiedAbsenceDay';
import { getSavedNeeds } from './getOriginalAbsenceDay';
import { resolveDays, resolvePlannedHours } from './resolveDay';
import { listKeptDates, onlyMeantDates } from './splitDates';

/**
 * What a fresh form holds: one entry for all days that are meant with the absence, or one for each when these were saved
 * differently.
 */
export function emptyAbsenceDays(context: AbsenceDaysContext): AbsenceDays {
  const meant = onlyMeantDates(context);
  const { getTimes, getReasons } = resolveDays(OneOrMany.one(), context);
  const isShared =
    Object.keys(meant.keptOriginalAbsenceDetails).length < 2 ||
    (canUseUnifiedAbsenceDay(meant, getTimes, getReasons) && savedDaysAreAlike(meant));
  if (!isShared) return OneOrMany.many({});
  return OneOrMany.one<AbsenceDayEntry>(
    undefined,
    recordFromEntries(listKeptDates(context).map((date) => [date, undefined])),
  );
}

export function savedDaysAreAlike(context: AbsenceDaysContext) {
  const [first, ...others] = Object.keys(context.keptOriginalAbsenceDetails);
  if (first === undefined) return true;
  const { getTimes, getReasons } = resolveDays(OneOrMany.one(), context);
  const getPlannedHours = (date: string) => resolvePlannedHours(undefined, date, context);
  const getNeeds = (date: string) => {
    const positionIds = getActivePositionIds(getPlannedHours(first), context.scheduleDateLookup[first]);
    return getSavedNeeds(date, context.scheduleDateLookup[date], getTimes(first), positionIds, context.originalAbsence);
  };
  const areAlike = <Part>(getPart: (date: string) => Part, equal: (a: Part, b: Part) => boolean) =>
    elementsAreEqual([first, ...others].map(getPart), equal);

  return (
    areAlike(getReasons, allocationsAreEqual) &&
    areAlike(getTimes, timesAreEqual) &&
    areAlike(getPlannedHours, plannedHoursAreEqual) &&
    areAlike(getNeeds, needsReplacementAreEqual)
  );
}
