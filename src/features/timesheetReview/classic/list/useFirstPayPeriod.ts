import { useEffect, useState } from 'react';
import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { orderYears } from '../../list/useFirstChoice';
import { useBegunPayPeriods } from '../../list/usePayInfoPicker';
import { updateAdminTimesheetsFiltersAction } from '../filters/adminTimesheetsFilters';

/**
 * The school years, and the pay periods of the chosen one. As long as none is chosen, this chooses the newest period that
 * has begun: in summer it may belong to the year before. What somebody has chosen stays, all periods of a year included.
 */
export function useFirstPayPeriod(orgId?: string | null) {
  const dispatch = useAppDispatch();
  const { filters } = useAppSelector((state) => state.adminTimesheetsFilters);
  const { allSchoolYears, query: yearsQuery } = useAllSchoolYears(orgId);
  const years = orderYears(allSchoolYears);
  const [place, setPlace] = useState(0);
  const { periods, query: periodsQuery } = useBegunPayPeriods(orgId, filters.schoolYearId ?? years[place]?.id);

  const isNeeded = !filters.schoolYearId;
  const hasNone = isNeeded && periodsQuery.data !== undefined && periods.length === 0;
  const isLast = !years[place + 1];
  if (hasNone && !isLast) setPlace(place + 1);

  const found = hasNone ? isLast && years[0] : periodsQuery.data && years[place];
  const schoolYearId = isNeeded && found ? found.id : undefined;
  const payPeriodId = periods[0]?.id ?? null;
  useEffect(() => {
    if (!orgId || !schoolYearId) return;
    dispatch(updateAdminTimesheetsFiltersAction({ ...filters, orgId, schoolYearId, payPeriodId }));
  }, [orgId, schoolYearId, payPeriodId, filters, dispatch]);

  return {
    allSchoolYears,
    periods,
    /** Those without which there is no list. */
    choiceQueries: [yearsQuery, periodsQuery].filter(({ isSkipped }) => !isSkipped),
    /** No school year has begun. */
    hasNoYear: yearsQuery.data !== undefined && years.length === 0,
  };
}
