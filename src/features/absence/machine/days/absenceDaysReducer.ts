import type { DateStr } from '../foundations/dateStr';
import { dateOomValue, getOomEntry } from '../foundations/OneOrMany';
import { allocationsReducer } from '../reasons/allocationsReducer';
import { filterUnusedNeedsReplacementEntries } from '../substitutes/filterUnusedNeedsReplacementEntries';
import { coverTheSame, followTimes } from '../substitutes/followTimes';
import { needsReplacementAreEqual } from '../substitutes/needsReplacementAreEqual';
import { needsReplacementReducer } from '../substitutes/needsReplacementReducer';
import type { AbsenceFormTimes } from '../times/AbsenceFormTimes';
import { absenceFormTimeReducer, swapDayPartIfInvalid } from '../times/absenceFormTimeReducer';
import { absencePlannedHoursReducer } from '../times/absencePlannedHoursReducer';
import { getActivePositionIds } from '../times/getActivePositionIds';
import { timesAreEqual } from '../times/timesAreEqual';
import type { AbsenceDayEntry, AbsenceDays, AbsenceV2DaysAction } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { getDayPartsForReasons } from './absenceFormContextToTimeContext';
import { getOriginalAbsenceDay } from './getOriginalAbsenceDay';
import { getNeedsContext, resolveDay, resolveNeeds, resolvePlannedHours } from './resolveDay';
import { listSharedDates } from './sharedDates';
import { toggleAbsenceDay } from './toggleAbsenceDay';

type DayEdit = Exclude<AbsenceV2DaysAction, { type: 'toggleSameAbsenceDetails' }>;

/**
 * An edit of one day, or of all days that share their details. The first of these then stands for all of them wherever a
 * schedule or a saved day is read.
 */
export function absenceDaysReducer(
  days: AbsenceDays,
  action: AbsenceV2DaysAction,
  context: AbsenceDaysContext,
): AbsenceDays {
  if (action.type === 'toggleSameAbsenceDetails') return toggleAbsenceDay(days, context);
  const date = action.date ?? listSharedDates(days, context)[0] ?? context.currentDays[0];
  if (date === undefined) return days;
  const place = dateOomValue(action.date, emptyDay(context, date));
  const entry = place.get(days);
  if (!entry) return days;
  const edited = { ...entry, ...editDay(entry, action, date, context) };
  const held = getOomEntry(days, date);
  const isSame = held && Object.entries(edited).every(([part, value]) => value === held[part as keyof typeof held]);
  return isSame ? days : place.set(days, edited);
}

/** With the first edit of a day, its times are fixed, too. */
const emptyDay = (context: AbsenceDaysContext, date: DateStr): AbsenceDayEntry => ({
  times: resolveDay(undefined, date, context).times,
});

/** The parts of the day that the edit changes. */
function editDay(
  entry: AbsenceDayEntry,
  action: DayEdit,
  date: DateStr,
  context: AbsenceDaysContext,
): Partial<AbsenceDayEntry> {
  const scheduleDate = context.scheduleDateLookup[date];
  const effectivePositions = context.effectivePositionLookup(date);
  const { reasons: chosen, timeContext, times } = resolveDay(entry, date, context);
  const needsContext = getNeedsContext(entry, date, context);
  const setTimes = (changed: AbsenceFormTimes): Partial<AbsenceDayEntry> => {
    if (timesAreEqual(times, changed)) return { times: changed };
    const changedContext = { ...needsContext, times: changed };
    const needsReplacement = followTimes(resolveNeeds(entry, needsContext, context), needsContext, changedContext);
    const saved = getOriginalAbsenceDay(date, context);
    // Whoever looks at other times and comes back has changed nothing.
    if (
      saved &&
      timesAreEqual(saved.times, changed) &&
      coverTheSame(saved.needsReplacement, needsReplacement, changedContext)
    ) {
      return { times: changed, needsReplacement: saved.needsReplacement };
    }
    // What the server said still holds unless the times make a difference.
    return needsReplacementAreEqual(needsReplacement, resolveNeeds(entry, changedContext, context))
      ? { times: changed }
      : { times: changed, needsReplacement };
  };
  switch (action.type) {
    case 'timeAction':
      return setTimes(absenceFormTimeReducer(times, action.action, timeContext));

    case 'reasonAction': {
      const reasons = allocationsReducer(chosen, action.action);
      const dayParts = getDayPartsForReasons(effectivePositions, context.effectiveAbsenceReasons, date, reasons);
      return { reasons, ...setTimes(swapDayPartIfInvalid(timeContext.positionScheduleDates, dayParts, times)) };
    }

    case 'plannedHoursAction': {
      const plannedHours = absencePlannedHoursReducer(resolvePlannedHours(entry, date, context), action.action);
      if (!entry.needsReplacement) return { plannedHours };
      const positionIds = getActivePositionIds(plannedHours, scheduleDate);
      return {
        plannedHours,
        needsReplacement: filterUnusedNeedsReplacementEntries(entry.needsReplacement, positionIds),
      };
    }

    case 'needsReplacementAction':
      return {
        needsReplacement: needsReplacementReducer(
          resolveNeeds(entry, needsContext, context),
          action.action,
          needsContext,
        ),
      };
  }
}
