/*
 * Provides the administrator's list with its rows, its choices and its search. The store decides
 * what is wanted: until it holds a pay period, useFirstChoice fills in a school year and then a
 * period, and the list is asked for after that. Every later change of a choice, the name or a
 * filter goes through the store and comes back as new query variables.
 */
import { useRef } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { countFilters } from '#/ui/page/filterTexts';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { useGetEfficientPagedTimeSheetListQuery } from '../operations.generated';
import { selectAdminTimesheetsV2List, TimesheetV2ListActions } from './adminTimesheetsV2List';
import { useFirstChoice } from './useFirstChoice';
import { usePayInfoPicker } from './usePayInfoPicker';

/** The timesheets of a pay period, one for each employee. */
export function useEfficientTimesheetV2List() {
  const dispatch = useAppDispatch();
  const orgId = useSelectedOrgId();
  const state = useAppSelector(selectAdminTimesheetsV2List);
  const info = state.type === 'list' ? state.info : undefined;
  // The first choice takes two steps. After the year is set but before a period is, the year
  // stands directly in the state and there is no info yet.
  const schoolYearId = state.type === 'needsPayInfo' ? state.schoolYearId : info?.schoolYearId;

  const picker = usePayInfoPicker(orgId, schoolYearId, info?.payCycleId, info?.payPeriodId);
  const { allSchoolYears, periods, payPeriod, yearsQuery, periodsQuery } = picker;
  // Undefined means not yet known, while an empty list means there are none. Without that
  // difference a year still loading would be passed over as empty.
  const { hasNone } = useFirstChoice({
    schoolYears: yearsQuery.data && allSchoolYears,
    schoolYearId,
    periods: periodsQuery.data && periods,
  });

  // The period alone settles the year and the cycle, so these two stay out of the variables.
  const { schoolYearId: _, payCycleId: __, ...wanted } = info ?? {};
  const query = useGetEfficientPagedTimeSheetListQuery({
    // A hundred employees with all their entries, of which a row shows the sums.
    fetchPolicy: 'no-cache',
    variables: orgId && payPeriod ? { ...wanted, orgId, payPeriodId: payPeriod.id } : skipToken,
  });
  useAskWhenUncovered(query);

  const name = info?.name;
  /** What stands in the search field, which may not be asked for yet. */
  const typed = useRef(name ?? '');
  const setName = (text: string) => {
    // A missing name counts as empty text, so clearing a field that was never searched dispatches
    // nothing.
    if (text !== (name ?? '')) dispatch(TimesheetV2ListActions.updateName(text));
  };
  return {
    orgId,
    selectedSchoolYear: picker.selectedSchoolYear,
    payPeriod,
    payCycleLabel: picker.payCycleLabel,
    payPeriodLabel: picker.payPeriodLabel,
    choices: picker.choices,
    /** Nothing is chosen yet, and there is nothing to choose. */
    hasNone,
    /** Those without which there is no list. */
    choiceQueries: [yearsQuery, periodsQuery].filter(({ isSkipped }) => !isSkipped),
    initialDataLoading: picker.allSchoolYearsLoading || picker.periodsLoading || !info,
    query,
    timesheetsList: useRows(query.data?.timeSheet?.pagedTimesheetListView?.results),
    name,
    setName,
    // Kept in a ref, so a keystroke causes no render here.
    onType: (text: string) => {
      typed.current = text;
    },
    nFiltersAppliedCaption: countFilters(
      info?.positionTypeIds.length,
      info?.locationIds.length,
      info?.statuses.length,
      info?.exceptions.length,
    ),
    onFiltersPress: () => {
      // This has to come before goToFilters, so that the filters page starts out from the name
      // typed last.
      setName(typed.current);
      dispatch(TimesheetV2ListActions.goToFilters());
    },
  };
}
