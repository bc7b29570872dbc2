import { useState } from 'react';
import { UserInterfaceType } from '#/core/constants/interface';
import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { type LabelledPayPeriod, useGetPayPeriods } from '#/core/organisation/useGetPayPeriods';
import { isIos } from '#/core/platform';
import {
  ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN,
  TIMESHEETS_DAY_SCREEN,
  TIMESHEETS_SCREEN,
  TIMESHEETS_SUMMARY_SCREEN,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import type { DayRoute, SummaryRoute } from '../routeParams';
import { useGetTimesheet } from '../useGetTimesheet';
import { useTimesheetOwner } from '../useTimesheetOwner';
import { labelPeriod } from './labelPeriod';
import { useCalcReportParams } from './report';

export interface TimesheetRoutes {
  summaryRoute?: SummaryRoute;
  singleDayRoute?: DayRoute;
}

/** The pay period of the route, or else the one that lies around today; of two the one that began last. */
const findFirstShown = (periods: readonly LabelledPayPeriod[], today: string, periodId?: string) =>
  periods.find(({ id, startDate, endDate }) =>
    periodId ? id === periodId : startDate.slice(0, 10) <= today && today <= endDate.slice(0, 10),
  );

/** What the timesheet of one pay period shows and does. */
export function useTimesheets({
  summaryRoute = TIMESHEETS_SUMMARY_SCREEN,
  singleDayRoute = TIMESHEETS_DAY_SCREEN,
}: TimesheetRoutes) {
  const { navigate } = useTypedNavigation();
  const { periodId, selectedYearId, employeeId } = useRouteParams(
    TIMESHEETS_SCREEN,
    EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN,
    ADMIN_TIMESHEETS_LIST_BY_PERIOD_SCREEN,
  );
  const role = useAppSelector(({ user }) => user.interfaceType);
  const owner = useTimesheetOwner();
  const orgId = owner?.orgId;

  const years = useAllSchoolYears(orgId);
  const schoolYear = years.allSchoolYears.find(({ id, isCurrentSchoolYear }) =>
    selectedYearId ? id === selectedYearId : isCurrentSchoolYear,
  );
  const own = useGetPayPeriods(orgId, schoolYear?.id, owner?.id);
  // Offered are the periods of whoever looks. An employee who is paid by another cycle has others.
  const isAmongOwn = !employeeId || !periodId || !own.query.data || own.periods.some(({ id }) => id === periodId);
  const theirs = useGetPayPeriods(isAmongOwn ? undefined : orgId, schoolYear?.id, employeeId);
  const { periods, query: periodQuery } = isAmongOwn ? own : theirs;

  const today = useToday();
  const [selectedId, setSelectedId] = useState<string>();
  const firstShown = findFirstShown(periods, today, periodId);
  const selectedPeriod = periods.find(({ id }) => id === selectedId) ?? firstShown;
  // Once there is one, it stays, also when the next period begins.
  if (selectedPeriod && selectedPeriod.id !== selectedId) setSelectedId(selectedPeriod.id);

  const {
    timesheet,
    loading: loadingTimesheet,
    query: timesheetQuery,
  } = useGetTimesheet({
    orgId,
    employeeId: employeeId ?? owner?.id,
    payPeriodId: selectedPeriod?.id,
  });
  const report = useCalcReportParams({ selectedPeriod, timesheet });

  const loadingInitialData = years.loading || periodQuery.isLoading;
  const employee = role === UserInterfaceType.ADMIN_TYPE ? timesheet?.employee : undefined;
  const employeeName = employee ? `${employee.firstName} ${employee.lastName}` : ' ';
  return {
    /** Only employees submit. */
    isSubmittable: role === UserInterfaceType.EMPLOYEE_TYPE,
    timesheet,
    loadingInitialData,
    loadingTimesheet,
    selectedPeriod,
    periods,
    selectedPeriodLabel: selectedPeriod && labelPeriod(selectedPeriod),
    pageTitle: employee && !isIos ? `${t('Time sheet')}: ${employeeName}` : t('Time sheet'),
    employeeName,
    ...report,
    /** What has to be there before a period can be chosen. */
    periodQueries: [years.query, periodQuery].filter(({ isSkipped }) => !isSkipped),
    timesheetQuery,
    /** Without a period of that id, the one shown first comes back. */
    onPeriodChange: (id?: string) => setSelectedId(id),
    onSummaryPress: () => navigate(summaryRoute, { ...report, selectedPeriod }),
    onDayPress(date: string) {
      if (!owner || !selectedPeriod) return;
      navigate(singleDayRoute, { selectedPeriod, date, employeeId: employeeId ?? owner.id, orgId: owner.orgId });
    },
  };
}
