/*
 * Derives from the store what the calendar shows: the day it opens on, the marks of its days and
 * the state of its arrows. Marks are made in three steps whose order matters: getDayMarks judges
 * each day, releaseAdded reopens unsaved days that became too early, and closeLocked has the last
 * word with what permissions forbid.
 */
import { DetailAction, ObjectAction } from '#/core/access/absenceRules';
import type { RootState } from '#/core/store/rootState';
import { getMonth } from '#/ui/calendar/days';
import { dateStr } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { closeLocked, getDayMarks, releaseAdded } from './getDayMarks';
import { getMonthLimits } from './getMonthLimits';

const { canTakeAction, contextPermissions, dates, originalAbsence, scheduleDateLookup, ui } =
  absenceV2SelectorsMolecule;

const earliestDateToAdd = createSelector(
  [contextPermissions],
  ({ earliestDateToAdd: earliest }) => earliest && dateStr.serialize(earliest),
);

/**
 * The inputs after the months reach getMonthLimits in this order: school years, first day,
 * earliest day.
 */
const monthLimits = createSelector(
  [
    (state: RootState) => ui(state).viewingMonths,
    (state: RootState) => state.schoolYears,
    (state: RootState) => dates(state)[0],
    earliestDateToAdd,
  ],
  // Until it is turned, the calendar is known by one of its days.
  (months, ...bounds) =>
    getMonthLimits(
      months.map((date) => getMonth(date)),
      ...bounds,
    ),
);

/**
 * An absence that isn't saved has no id. Every absence detail on a day that isn't chosen then
 * counts as another absence's.
 */
const markedDays = createSelector(
  [dates, scheduleDateLookup, earliestDateToAdd, (state: RootState) => originalAbsence(state)?.id],
  getDayMarks,
);

/** What the calendar of an absence shows. */
export const calendarPickerMolecule = {
  // Without any days, today stands in for the first one.
  currentDate: (state: RootState) => dates(state)[0] ?? dateStr.serialize(new Date()),
  earliestDateToAdd,
  markedDays,
  shownDays: createSelector(
    [markedDays, dates, earliestDateToAdd, (state: RootState) => originalAbsence(state)?.details, canTakeAction],
    (marks, days, earliest, saved, canTake) =>
      closeLocked(
        releaseAdded(marks, days, earliest, saved),
        days,
        canTake(ObjectAction.AddDate, 'absence'),
        (date) => saved?.[date] !== undefined && !canTake(DetailAction.RemoveDate, 'absence', saved[date].id),
      ),
  ),
  disableArrowLeft: (state: RootState) => monthLimits(state).disableArrowLeft,
  disableArrowRight: (state: RootState) => monthLimits(state).disableArrowRight,
};
