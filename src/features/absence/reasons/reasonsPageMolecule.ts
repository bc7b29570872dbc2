/*
 * Derives, for one date, the rows of chosen reasons and the text of their total. The total is
 * built on the rows selector, so both rest on the same rows. The molecule takes the date from the
 * scope.
 */
import type { RootState } from '#/core/store/rootState';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { createSelector } from '../screen/createSelector';
import { absenceV2DateMolecule, type Molecule, scopedSelectors } from '../screen/scopes';
import { getReasonRows, getReasonTotal } from './getReasonRows';

const { absenceReasonBalances, defaultTrackingType, effectiveAbsenceReasons, originalAbsence } =
  absenceV2SelectorsMolecule;

const selectorsOfDate = scopedSelectors((date: string) => {
  const day = absenceV2SharedDateSelectors({ date });
  // getReasonRows receives these values as they stand here, so their order has to match its
  // parameters.
  const rows = createSelector(
    [
      day.reasons,
      effectiveAbsenceReasons,
      absenceReasonBalances,
      defaultTrackingType,
      (state: RootState) => originalAbsence(state)?.details,
    ],
    getReasonRows,
  );
  return {
    rows,
    total: createSelector([rows, day.originalDetail, day.parsedSchedule], (shown, detail, schedule) => {
      // Without a schedule, the saved minutes give the length of the day: 450 become 7.5 hours.
      // Zero leaves the length unknown.
      const savedMinutes = detail?.effectiveAbsenceReasonDuration;
      return getReasonTotal(
        shown,
        schedule?.fullWorkDayDurationHours ?? (savedMinutes ? savedMinutes / 60 : undefined),
      );
    }),
  };
});

export const reasonsPageMolecule: Molecule<ReturnType<typeof selectorsOfDate>> = (scope) =>
  selectorsOfDate(absenceV2DateMolecule(scope));
