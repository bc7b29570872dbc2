/*
 * A page to pass through: it finds the pay period of today and goes on to its timesheet. The
 * membership gives the organisation and the employee, from which the current school year and the
 * periods of today are asked for. Once all of these are there and the page is focused, an effect
 * opens the sheet. Until then it shows that it is loading, or why there is nothing to open.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useCurrentSchoolYear } from '#/core/organisation/useTimeOffBalances';
import {
  EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { LoadFailed } from '#/ui/page/LoadFailed';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { useOpenSheet } from './loading/useOpenSheet';
import { useGetPayPeriodOptionsForDateRangeQuery } from './operations.generated';
import { findOwnMembership } from './ownMembership';

/** Leads on to the timesheet of today. */
export const EmployeeCurrentTimesheetV2 = () => {
  const { returnTo, orgId: clockOrgId } = useRouteParams(EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN);
  const navigation = useTypedNavigation();
  const openSheet = useOpenSheet();
  // Somebody may have clocked last in a district where they work as something else.
  const orgUser = useAppSelector(({ user }) => findOwnMembership(user, clockOrgId) ?? findOwnMembership(user));
  const today = useToday();
  const year = useCurrentSchoolYear(orgUser?.orgId);
  // The same day at both ends asks for just the periods that touch today.
  const periodQuery = useGetPayPeriodOptionsForDateRangeQuery({
    variables: orgUser ? { employeeId: orgUser.id, fromDate: today, toDate: today } : skipToken,
  });
  const periods = periodQuery.data?.payPeriod?.byDateRange?.filter((period) => period !== null) ?? [];
  // The dates are compared as text, which works for year-first dates of one form. Both ends count:
  // with today "2026-03-14", a period from "2026-03-01" to "2026-03-14" still holds it. One
  // without a start or an end never does.
  const holdsToday = ({ startDate, endDate }: (typeof periods)[number]) =>
    startDate !== null && endDate !== null && startDate <= today && today <= endDate;
  // If no period holds today by its dates, the first one returned is taken. With none at all the
  // id stays undefined and nothing opens.
  const payPeriodId = (periods.find(holdsToday) ?? periods[0])?.id;

  const orgId = orgUser?.orgId;
  const { startDate, endDate } = year.currentSchoolYear ?? {};
  const isFocused = useIsFocused();
  // As an effect event it reads the latest values, such as orgUser and openSheet, without these
  // making the effect run again.
  const open = useEffectEvent(() => {
    // The answers arrive in any order. The effect runs again when one of them changes, so
    // returning early merely waits.
    if (!payPeriodId || !orgId || !startDate || !endDate) return;
    openSheet({ payPeriodId, employeeId: orgUser?.id }, () =>
      navigation.navigate(EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN, {
        payPeriodId,
        orgId,
        fromDate: startDate,
        toDate: endDate,
        returnTo,
      }),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may be what was missing
  useEffect(() => {
    if (isFocused) open();
  }, [isFocused, payPeriodId, orgId, startDate, endDate, returnTo]);

  const goBack = () => navigation.navigate(returnTo);
  useOnBackAndroid({ cb: goBack });
  const isLoading = year.loading || periodQuery.isLoading;
  // allSettled never rejects, so a failure of one request leaves no unhandled rejection.
  const retry = () => void Promise.allSettled([year.refetch(), periodQuery.refetch()]);
  // With a period and a year at hand the sheet is about to open, so loading stays instead of an
  // error flashing up. Otherwise an error of the period query goes first, and the text about today
  // shows only if the year did not fail either.
  return (
    <PageFrame title={t('Timesheet')} onBack={goBack} scrolls={false}>
      {isLoading || (payPeriodId && startDate) ? (
        <PageLoading />
      ) : (
        <LoadFailed
          error={periodQuery.error ?? (year.isError ? undefined : new Error(t('There is no timesheet for today.')))}
          onRetry={retry}
        />
      )}
    </PageFrame>
  );
};
