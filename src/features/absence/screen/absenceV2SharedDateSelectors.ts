/*
 * Works out what the form shows for one day of the absence. Each `unify` function gets the edited
 * value of the day together with what it may rest on, such as the saved day, the schedule or the
 * defaults. The values build on each other: the reasons affect the day parts on offer, these go
 * into the times, and the times into the schedule periods and the need for a replacement. The
 * selectors are kept by date, so components about the same day share what was worked out.
 */
import type { RootState } from '#/core/store/rootState';
import {
  dateStr,
  filterSchedulePeriodsForTimes,
  getActivePositionIds,
  getAllowedDayParts,
  getOomEntry,
  getSelectedAbsenceReasons,
  keyByKeyType,
  makeAbsenceV2TimeContext,
  type ParsedReason,
  type ParsedSchedulePeriod,
  parseSchedule,
  unifyNeedsReplacement,
  unifyPlannedHours,
  unifyReasons,
  unifyTimes,
} from '../machine';
import { absenceV2SelectorsMolecule } from './absenceV2Selectors';
import { createSelector } from './createSelector';
import { absenceV2DateMolecule, type Molecule, scopedSelectors } from './scopes';

const {
  absenceDays,
  absenceReasonBalances,
  defaultTrackingType,
  effectiveAbsenceReasons,
  effectivePositionLookup: positionsOn,
  originalAbsence,
  originalAbsenceDates,
  projectedAbsence,
  role,
  scheduleDateLookup,
} = absenceV2SelectorsMolecule;

/**
 * Shared empty lists, here and below: a new `[]` on each call would be a changed input for the
 * selectors that take it, and they would be worked out again for nothing.
 */
const noPositions: never[] = [];
const noPeriods: readonly ParsedSchedulePeriod[] = [];

const selectorsOfDate = scopedSelectors((date: string) => {
  // May be missing, so the selectors below read it with `?.` and pass undefined on as `edited`.
  const delta = (state: RootState) => getOomEntry(absenceDays(state), date);
  // Missing for a day that was never saved, and for a saved one that was removed, even if it was
  // added again.
  const originalDetail = (state: RootState) => originalAbsenceDates(state)[date];
  const scheduleDate = (state: RootState) => scheduleDateLookup(state)[date];
  const positionSchedule = (state: RootState) => scheduleDate(state)?.scheduledPositions ?? noPositions;
  const effectivePositions = (state: RootState) => positionsOn(state)(date);

  // Takes only the `reasons` of the entry, so an edit of the times or hours that leaves them alone
  // doesn't make them anew.
  const reasons = createSelector(
    [
      (state: RootState) => delta(state)?.reasons,
      originalDetail,
      effectiveAbsenceReasons,
      absenceReasonBalances,
      defaultTrackingType,
    ],
    (edited, detail, allReasons, balanceLookups, trackingType) =>
      unifyReasons(edited, { detail, allReasons, balanceLookups, defaultTrackingType: trackingType }),
  );
  // The reasons come in windows of dates, and the first window that holds this date decides.
  const validReasonOptions = (state: RootState) =>
    effectiveAbsenceReasons(state).find((window) => dateStr.isWithinInterval(date, window))?.absenceReasons;
  // Where no window holds the date, `options` falls back to an empty list, and the day parts
  // follow from the positions without a selected reason.
  const dayPartOptions = createSelector(
    [effectivePositions, validReasonOptions, reasons],
    (positions, options: ParsedReason[] = [], chosen) =>
      getAllowedDayParts(positions, getSelectedAbsenceReasons(options, chosen)),
  );
  // Through `dayPartOptions` the times also depend on the reasons: choosing another reason can
  // have them worked out again although nobody touched them.
  const times = createSelector(
    [(state: RootState) => delta(state)?.times, dayPartOptions, originalDetail, positionSchedule],
    (edited, dayParts, detail, positions) => unifyTimes(edited, makeAbsenceV2TimeContext(dayParts, detail, positions)),
  );

  // A day without scheduled positions gives undefined, and `parseSchedule` isn't called with an
  // empty list.
  const parsedSchedule = (state: RootState) => {
    const positions = positionSchedule(state);
    return positions.length > 0 ? parseSchedule(positions) : undefined;
  };
  const allPositionPeriods = (state: RootState) => parsedSchedule(state)?.positionSchedulePeriods ?? noPeriods;

  const effectivePositionLookup = createSelector([effectivePositions], (positions) =>
    keyByKeyType(positions, ({ id }) => id),
  );
  // Gets the whole schedule day, which holds `plannedHoursPositions` besides the scheduled ones.
  const plannedHours = createSelector(
    [(state: RootState) => delta(state)?.plannedHours, originalDetail, scheduleDate],
    (edited, originalAbsenceDetail, day) => unifyPlannedHours(edited, { originalAbsenceDetail, scheduleDate: day }),
  );
  const activePositionIds = createSelector([plannedHours, scheduleDate], getActivePositionIds);

  return {
    /** What the form says of the day, be it of this one alone or of all. */
    delta,
    originalDetail,
    reasons,
    /** The reasons that may be chosen; missing where none are in effect. */
    validReasonOptions,
    dayPartOptions,
    scheduleDate,
    positionSchedule,
    times,
    parsedSchedule,
    allPositionPeriods,
    /** Those that the times cover. */
    relevantPositionPeriods: createSelector([allPositionPeriods, times], filterSchedulePeriodsForTimes),
    effectivePositionLookup,
    plannedHours,
    activePositionIds,
    // With two planned hours positions and no scheduled one this is true; with two and one it is
    // false. A day that has neither kind, or no schedule at all, gives false too.
    isPlannedHoursOnly: (state: RootState) => {
      const day = scheduleDate(state);
      return day !== undefined && day.plannedHoursPositions.length > 0 && day.scheduledPositions.length === 0;
    },
    /** By position. */
    needsReplacement: createSelector(
      [
        (state: RootState) => delta(state)?.needsReplacement,
        effectivePositionLookup,
        scheduleDate,
        times,
        role,
        activePositionIds,
        // A saved day that was taken out and put back begins anew.
        (state: RootState) => (originalDetail(state) ? originalAbsence(state) : undefined),
        projectedAbsence,
      ],
      (edited, positions, day, chosen, ownRole, activeIds, original, projected) =>
        unifyNeedsReplacement(
          edited,
          {
            date,
            effectivePositionLookup: positions,
            scheduleDate: day,
            times: chosen,
            role: ownRole,
            activePositionIds: activeIds,
          },
          original,
          projected,
        ),
    ),
  };
});

/** Of the day that a part of a page is about. */
export const absenceV2SharedDateSelectors: Molecule<ReturnType<typeof selectorsOfDate>> = (scope) =>
  selectorsOfDate(absenceV2DateMolecule(scope));
