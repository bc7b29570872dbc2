import { useIsFocused } from '@react-navigation/native';
import { format } from 'date-fns';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { AppState } from 'react-native';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useGone } from '#/core/api/gone';
import { skipToken } from '#/core/api/queryLayer';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import type { CalendarDay } from '#/ui/calendar/days';
import { followToday, updateAdminHomeBothDatesAction } from '../adminHomeFilters';
import { mapDailyReportDetails } from '../mapDailyReportDetails';
import { useGetCountOfAbsVacNeedingApprovalQuery, useGetDailyReportQuery } from '../operations.generated';

/** Who is away on the day that the administrator looks at, and which classes have nobody. */
export function useDailyReport() {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const { filters, today } = useAppSelector((state) => state.adminHomeFilters);
  const orgId = useSelectedOrgId();
  const [isCalendarVisible, toggleCalendar] = useState(false);
  const { DATE, LOCATIONS, POSITION_TYPES, SHOW_ABSENCES, SHOW_VACANCIES } = filters;

  const query = useGetDailyReportQuery({
    variables: orgId ? { orgId, date: DATE, locationIds: LOCATIONS, positionTypeIds: POSITION_TYPES } : skipToken,
    // Always fresh. The cache would take hundreds of records apart, and put them together again.
    fetchPolicy: 'no-cache',
  });
  const isInFront = useIsFocused();
  const isActive = useIsAppActive();
  const { needsApprovalcount, countAgain } = useGetNeedsApproval();
  const getDailyReport = async () => {
    // A failure shows in the page.
    if (orgId) await Promise.allSettled([query.refetch(), countAgain()]);
  };

  const onReturn = useEffectEvent(() => {
    dispatch(followToday(orgId));
    // A new question asks itself, and a request that is under way brings what is new.
    const isAsked = query.loading || store.getState().adminHomeFilters.filters !== filters;
    if (orgId && !isAsked) query.refetch().catch(() => {});
    // A colleague may have decided meanwhile.
    void countAgain();
  });
  const day = useToday();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a report that stays in front all night follows the day too
  useEffect(() => {
    if (isInFront && isActive) onReturn();
  }, [isInFront, isActive, day]);

  const gone = useGone(query.observable);
  const report = query.data?.absence?.summaryReportByDate;
  const mappedDetails = useMemo(
    () =>
      mapDailyReportDetails(
        report && {
          details: (report.details ?? []).filter(
            ({ id, isVacancy, vacancyId }) =>
              (isVacancy ? SHOW_VACANCIES : SHOW_ABSENCES) &&
              !gone.has(isVacancy ? `Vacancy ${vacancyId}` : `Absence ${id}`),
          ),
        },
      ),
    [report, gone, SHOW_ABSENCES, SHOW_VACANCIES],
  );
  return {
    query,
    getDailyReport,
    data: query.data,
    loading: query.isLoading,
    mappedDetails,
    needsApprovalcount,
    filters,
    pageTitle: DATE === today ? t('Today') : format(readDate(DATE), 'EEEE, MMM d'),
    isCalendarVisible,
    toggleCalendar,
    onCalendarDayPress({ dateString }: CalendarDay) {
      dispatch(updateAdminHomeBothDatesAction(dateString));
      toggleCalendar(false);
    },
    dispatch,
  };
}

/** How many absences and vacancies wait for a decision. Each decision has them counted anew. */
function useGetNeedsApproval() {
  const orgId = useSelectedOrgId();
  const { data, loading, refetch } = useGetCountOfAbsVacNeedingApprovalQuery({
    variables: orgId ? { orgId } : skipToken,
    fetchPolicy: 'network-only',
  });
  const countAgain = async () => {
    if (orgId && !loading) await refetch().catch(() => {});
  };
  return { needsApprovalcount: data?.vacancy?.countOfAbsVacNeedingApproval ?? 0, countAgain };
}

function useIsAppActive() {
  const [isActive, setIsActive] = useState(AppState.currentState !== 'background');
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => setIsActive(state === 'active'));
    return () => subscription.remove();
  }, []);
  return isActive;
}
