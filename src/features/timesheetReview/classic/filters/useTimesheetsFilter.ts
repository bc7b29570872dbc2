import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import {
  ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN,
  ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN,
} from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { updateAdminTimesheetsFiltersAction, updateAdminTimesheetsRawFiltersAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { countSelected } from '#/ui/page/filterTexts';
import { useBegunPayPeriods } from '../../list/usePayInfoPicker';
import { type AdminTimesheetsFilterValues, defaultFilters } from './adminTimesheetsFilters';
import { labelAllPeriods, labelSchoolYear } from './schoolYearTexts';

/** The filters of the list, edited on a copy until they are applied. */
export function useTimesheetsFilter() {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const { filters, rawFilters } = useAppSelector((state) => state.adminTimesheetsFilters);
  const { allSchoolYears } = useAllSchoolYears(orgId);
  const { periods } = useBegunPayPeriods(orgId, rawFilters.schoolYearId);
  const allPeriodsLabel = labelAllPeriods(allSchoolYears.find(({ id }) => id === rawFilters.schoolYearId));

  const edit = (next: AdminTimesheetsFilterValues) => void dispatch(updateAdminTimesheetsRawFiltersAction(next));
  const apply = (next: AdminTimesheetsFilterValues) => {
    dispatch(updateAdminTimesheetsFiltersAction(next));
    navigation.goBack();
  };
  return {
    schoolYear: {
      value: rawFilters.schoolYearId ?? undefined,
      options: allSchoolYears.map((year) => ({ value: year.id, label: labelSchoolYear(year) })),
      // The pay periods of another year are others.
      onChange: (schoolYearId: string) => edit({ ...rawFilters, schoolYearId, payPeriodId: null }),
    },
    payPeriod: {
      value: rawFilters.payPeriodId ?? undefined,
      valueLabel: rawFilters.payPeriodId ? undefined : allPeriodsLabel,
      noneLabel: allPeriodsLabel,
      options: periods.map(({ id, label }) => ({ value: id, label })),
      onChange: (payPeriodId: string) => edit({ ...rawFilters, payPeriodId }),
      onClear: () => edit({ ...rawFilters, payPeriodId: null }),
    },
    locationsOptValue: countSelected(rawFilters.locationIds),
    onLocationsPress: () => navigation.navigate(ADMIN_TIMESHEETS_LIST_LOCATIONS_SCREEN),
    posTypesOptValue: countSelected(rawFilters.positionTypeIds),
    onPosTypesPress: () => navigation.navigate(ADMIN_TIMESHEETS_LIST_POSITION_TYPES_SCREEN),

    onApply: () => apply(rawFilters),
    onReset() {
      edit(defaultFilters);
      apply(defaultFilters);
    },
    onCancel() {
      edit(filters);
      navigation.goBack();
    },
  };
}
