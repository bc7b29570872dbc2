import { elementsAreEqual } from '../foundations/lists';
import { OneOrMany } from '../foundations/OneOrMany';
import { allocationsAreEqual } from '../reasons/allocationsAreEqual';
import { needsReplacementAreEqual } from '../substitutes/needsReplacementAreEqual';
import { getActivePositionIds } from '../times/getActivePositionIds';
import { timesAreEqual } from '../times/timesAreEqual';
import { plannedHoursAreEqual } from '../times/unifyPlannedHours';
import type { AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { canUseUnifiedAbsenceDay } from './canUseUnifiedAbsenceDay';
import { getSavedNeeds } from './getOriginalAbsenceDay';
import { resolveDays, resolvePlannedHours } from './resolveDay';

/** What a fresh form holds: one entry for all days, or one for each when the saved days differ or only some are settled. */
export function emptyAbsenceDays(context: AbsenceDaysContext): AbsenceDays {
  const { getTimes, getReasons } = resolveDays(OneOrMany.one(), context);
  const isShared =
    Object.keys(context.keptOriginalAbsenceDetails).length < 2 ||
    (canUseUnifiedAbsenceDay(context, getTimes, getReasons) && savedDaysAreAlike(context));
  return isShared ? OneOrMany.one() : OneOrMany.many({});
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
