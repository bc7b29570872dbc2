/*
 * Joins the stored filters, the choice of a pay period and the list query into what the list page
 * draws. useFirstPayPeriod stores a year and a period if no year is chosen yet; the stored filters
 * then become the query's variables, and listSections groups the answer by pay date. Changes made
 * on the page go to the store as well, so filters have one source and a new choice leads to a new
 * query.
 */
import { useMemo } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN, ADMIN_TIMESHEETS_LIST_FILTERS_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { writesUnderWay } from '#/features/classicTimesheets';
import { countFilters } from '#/ui/page/filterTexts';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { labelAllPeriods } from '../../list/schoolYearTexts';
import {
  updateAdminTimesheetsFiltersAction,
  updateAdminTimesheetsRawFiltersAction,
} from '../filters/adminTimesheetsFilters';
import { listSections } from './listSections';
import { useFirstPayPeriod } from './useFirstPayPeriod';
import { type ListedTimesheet, useGetTimesheetsList } from './useGetTimesheetsList';

/** The timesheets of all employees in one pay period or school year, by the day on which they are paid. */
export function useTimesheets() {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const orgId = useSelectedOrgId();
  const { filters } = useAppSelector((state) => state.adminTimesheetsFilters);
  const { allSchoolYears, periods, ...choice } = useFirstPayPeriod(orgId);
  const { query, timesheets } = useGetTimesheetsList(filters);
  // Whoever has just corrected a timesheet may be back before that is saved.
  useAskWhenUncovered({ ...query, refetch: () => writesUnderWay().then(() => query.refetch()) });

  const { schoolYearId, payPeriodId } = filters;
  const allPeriodsLabel = labelAllPeriods(allSchoolYears.find(({ id }) => id === schoolYearId));
  return {
    ...choice,
    filters,
    initialDataLoading: choice.choiceQueries.some(({ isLoading }) => isLoading) || !schoolYearId,
    periods,
    allPeriodsLabel,
    query,
    timesheetsList: useMemo(() => listSections(timesheets), [timesheets]),
    payPeriodLabel: payPeriodId ? periods.find(({ id }) => id === payPeriodId)?.label : allPeriodsLabel,
    // Takes effect at once, without the filter page. Null means all periods of the school year,
    // which itself stays as it was.
    onPeriodChange: (id: string | null) =>
      void dispatch(updateAdminTimesheetsFiltersAction({ ...filters, payPeriodId: id })),
    nFiltersAppliedCaption: countFilters(filters.positionTypeIds.length, filters.locationIds.length),
    // The copy comes before the navigation, so the filter page starts from what is applied and not
    // from a choice that was cancelled earlier.
    onFiltersPress() {
      dispatch(updateAdminTimesheetsRawFiltersAction(filters));
      navigation.navigate(ADMIN_TIMESHEETS_LIST_FILTERS_SCREEN);
    },
    // The period is taken from the pressed sheet, not from the filters: there it may be null, and
    // employees with another pay cycle have a period of their own.
    onItemPress({ payPeriod, employee }: ListedTimesheet) {
      // Without an employee it would be the administrator's own timesheet.
      if (!employee) return;
      navigation.navigate(ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN, {
        selectedYearId: schoolYearId ?? undefined,
        periodId: payPeriod?.id,
        employeeId: employee.id,
      });
    },
  };
}
