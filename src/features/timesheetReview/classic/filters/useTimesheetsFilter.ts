/*
 * Gives the filter page its values, options and handlers. Edits go to the raw filters, which the
 * pickers for locations and position types share through the store. Applying copies them to the
 * filters of the list, resetting puts defaults into both, and cancelling copies the applied
 * filters back. All three then leave the page.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import {
  ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN,
  ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN,
} from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { countSelected } from '#/ui/page/filterTexts';
import { labelAllPeriods, labelSchoolYear } from '../../list/schoolYearTexts';
import { useBegunPayPeriods } from '../../list/usePayInfoPicker';
import {
  type AdminTimesheetsFilterValues,
  defaultFilters,
  updateAdminTimesheetsFiltersAction,
  updateAdminTimesheetsRawFiltersAction,
} from './adminTimesheetsFilters';

export const TIMESHEETS_FILTERS = {
  SCHOOL_YEAR: 'SCHOOL_YEAR',
  PAY_PERIOD: 'PAY_PERIOD',
  LOCATIONS: 'LOCATIONS',
  POSITION_TYPES: 'POSITION_TYPES',
} as const;

/** The filters of the list, edited on a copy until they are applied. */
export function useTimesheetsFilter() {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const orgId = useSelectedOrgId();
  const { filters, rawFilters } = useAppSelector((state) => state.adminTimesheetsFilters);
  const { allSchoolYears } = useAllSchoolYears(orgId);
  // Follows the school year under edit, not the applied one, so the periods on offer change as
  // soon as another year is picked.
  const { periods } = useBegunPayPeriods(orgId, rawFilters.schoolYearId);
  // Not found while the years are missing or none is chosen; the year's label is then empty.
  const schoolYear = allSchoolYears.find(({ id }) => id === rawFilters.schoolYearId);
  const allPeriodsLabel = labelAllPeriods(schoolYear);

  const edit = (next: AdminTimesheetsFilterValues) => void dispatch(updateAdminTimesheetsRawFiltersAction(next));
  // Updates the list's filters before going back, so the list returns with the new choice.
  const apply = (next: AdminTimesheetsFilterValues) => {
    dispatch(updateAdminTimesheetsFiltersAction(next));
    navigation.goBack();
  };
  return {
    allSchoolYears,
    rawFilters,
    periods,
    allPeriodsLabel,
    schoolYearOptValue: schoolYear ? labelSchoolYear(schoolYear) : '',
    payPeriodOptValue: rawFilters.payPeriodId
      ? periods.find(({ id }) => id === rawFilters.payPeriodId)?.label
      : allPeriodsLabel,
    // Choosing a year also clears the period, because a kept id would belong to the former year.
    // For a period, null means all of them.
    onPickerChange: (which: Picked, value: string | null) =>
      which === TIMESHEETS_FILTERS.SCHOOL_YEAR
        ? // The pay periods of another year are others.
          edit({ ...rawFilters, schoolYearId: value, payPeriodId: null })
        : edit({ ...rawFilters, payPeriodId: value }),
    locationsOptValue: countSelected(rawFilters.locationIds),
    onLocationsPress: () => navigation.navigate(ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN),
    posTypesOptValue: countSelected(rawFilters.positionTypeIds),
    onPosTypesPress: () => navigation.navigate(ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN),

    onApply: () => apply(rawFilters),
    // The raw copy is reset as well, or the next visit would still show the old choice. The
    // defaults hold no school year, so that choice is dropped too.
    onReset() {
      edit(defaultFilters);
      apply(defaultFilters);
    },
    onCancel() {
      // Undoes the edits, including ticks made on the picker pages. They live in the store and
      // would otherwise still be there at the next opening.
      edit(filters);
      navigation.goBack();
    },
  };
}

/**
 * Leaves out the filters with pages of their own, so in onPickerChange whatever isn't the school
 * year is the pay period.
 */
type Picked = typeof TIMESHEETS_FILTERS.SCHOOL_YEAR | typeof TIMESHEETS_FILTERS.PAY_PERIOD;
