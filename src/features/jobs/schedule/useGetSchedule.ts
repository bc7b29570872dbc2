import { NetworkStatus } from '@apollo/client';
import { addMonths, lastDayOfMonth, parseISO, startOfMonth } from 'date-fns';
import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useBeginningAndEndOfSchoolYear, useIosSubAssignmentBounds } from '#/core/organisation/schoolYearDays';
import { AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { addCalendarEvents, removeCalendarEvent } from '../calendar/syncCalendar';
import {
  type CancelAssignmentMutation,
  type GetMobileEmployeeSchedulePageInfoQuery,
  useGetMobileEmployeeSchedulePageInfoQuery,
} from '../operations.generated';
import { getUnavailability } from './getDayMarks';

type Answer = GetMobileEmployeeSchedulePageInfoQuery;
/** One day of an assignment. */
export type ScheduleDay = NonNullable<
  NonNullable<NonNullable<Answer['employee']>['employeeAssignmentSchedule']>[number]
>;

/** What a substitute has accepted, and when they don't work. */
export function useGetSchedule() {
  const user = useContext(UserContext);
  const navigation = useTypedNavigation();
  const store = useAppStore();
  const [today] = useState(() => new Date());
  const [selectedDay, setSelectedDay] = useState(() => ({ dateString: toISODateString(today) }));
  const [selectedMonth, setSelectedMonth] = useState(selectedDay.dateString);
  const [cancelTarget, setCancelTarget] = useState<ScheduleDay>();
  const [modalVisibility, setModalVisibility] = useState(false);
  const { startDate, endDate, maxMonthsInPast, maxMonthsInFuture } = useWindow(selectedMonth);

  const [fromDate, toDate] = [startDate, endDate].map((date) => date && toISODateString(date));
  const { data, isLoading, isError, isSkipped, loading, networkStatus, refetch } =
    useGetMobileEmployeeSchedulePageInfoQuery({
      variables:
        user?.id && startDate && fromDate && toDate
          ? {
              id: user.id,
              fromDate,
              fromDateTime: startDate.toISOString(),
              toDate,
              includeCompletedToday: true,
              organizationId: null,
            }
          : skipToken,
      // Two school years of days, each with its school's whole profile, keep a phone busy for seconds when the
      // cache takes them apart and puts them together again.
      fetchPolicy: 'no-cache',
      onCompleted: ({ employee }) => {
        const days = employee?.employeeAssignmentSchedule?.filter((day) => day !== null);
        // Without a list the server has said nothing, and the phone's calendar keeps what it has.
        if (days && fromDate && toDate) addCalendarEvents(store, { days, startDate: fromDate, endDate: toDate });
      },
    });

  const onRefresh = async () => {
    // The query layer has logged a failure, and what was there stays.
    if (!isSkipped) await refetch().catch(() => {});
  };
  const onFocus = useEffectEvent(() => {
    if (!loading) onRefresh();
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  const assignmentDays = useRows(data?.employee?.employeeAssignmentSchedule);
  const exceptions = useRows(data?.user?.pagedUserUnavailableTime2?.results);
  return {
    loading: isLoading || !user?.id,
    hasFailed: isError && !data,
    isRefreshing: networkStatus === NetworkStatus.refetch,
    today,
    selectedDay,
    setSelectedDay,
    selectedMonth,
    setSelectedMonth,
    maxMonthsInPast,
    maxMonthsInFuture,
    groupedByStartDate: groupByStartDate(assignmentDays),
    ...getUnavailability(exceptions, user?.availableTime ?? []),
    onRefresh,
    // The schedule may have been read again under the open dialog, and a request about an older version is refused.
    cancelTarget: assignmentDays.find(({ id }) => id === cancelTarget?.id) ?? cancelTarget,
    modalVisibility,
    setModalVisibility,
    onCancelAlert(day: ScheduleDay) {
      setCancelTarget(day);
      setModalVisibility(true);
    },
    onCompleted: ({ assignment }: CancelAssignmentMutation) => {
      const id = assignment?.cancelAssignment?.id;
      if (id) removeCalendarEvent(store, id);
    },
    onManageAvailabilityPress: () => navigation.navigate(AVAILABILITY_ROUTE),
  };
}

/** From when to when the schedule is loaded: school years as the calendar shows them. Between two there is none. */
function useWindow(month: string) {
  const bounds = useIosSubAssignmentBounds();
  const areYearsKnown = useAppSelector(({ schoolYears }) => schoolYears.length > 0);
  const day = parseISO(month);
  // A school year may begin or end in the middle of the month.
  const [firstStart, firstEnd] = useBeginningAndEndOfSchoolYear(startOfMonth(day));
  const [lastStart, lastEnd] = useBeginningAndEndOfSchoolYear(lastDayOfMonth(day));
  const limits = { maxMonthsInPast: bounds?.monthsInPast ?? 0, maxMonthsInFuture: bounds?.monthsInFuture ?? 0 };
  if (!areYearsKnown) {
    // People who work today must see it, also when the school years are late or didn't come.
    return { ...limits, startDate: startOfMonth(addMonths(day, -6)), endDate: lastDayOfMonth(addMonths(day, 6)) };
  }
  return {
    ...limits,
    startDate: bounds?.startDate ?? lastStart ?? firstStart,
    endDate: bounds?.endDate ?? lastEnd ?? firstEnd,
  };
}

function groupByStartDate(days: readonly ScheduleDay[]) {
  const groups = new Map<string, ScheduleDay[]>();
  for (const day of days) {
    if (!day.startDate) continue;
    const group = groups.get(day.startDate);
    if (group) group.push(day);
    else groups.set(day.startDate, [day]);
  }
  return groups;
}
