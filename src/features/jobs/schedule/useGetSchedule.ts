import { NetworkStatus } from '@apollo/client';
import { addMonths, lastDayOfMonth, max, min, startOfMonth, subMonths } from 'date-fns';
import { use, useEffect, useEffectEvent, useState } from 'react';
import { useGone } from '#/core/api/gone';
import { skipToken } from '#/core/api/queryLayer';
import { useBeginningAndEndOfSchoolYear, useIosSubAssignmentBounds } from '#/core/organisation/schoolYearDays';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { readDate, toISODateString } from '#/core/time/dates';
import type { Query } from '#/ui/page/QueryContent';
import { shareCalendarSync } from '../calendar/syncCalendar';
import {
  type GetMobileEmployeeSchedulePageInfoQuery,
  useGetMobileEmployeeSchedulePageInfoQuery,
} from '../operations.generated';
import { getUnavailability, type MarkedDays } from './getDayMarks';

type Answer = GetMobileEmployeeSchedulePageInfoQuery;
/** One day of an assignment. */
export type ScheduleDay = NonNullable<
  NonNullable<NonNullable<Answer['employee']>['employeeAssignmentSchedule']>[number]
>;

/** What a substitute has accepted, by day, and when they don't work. */
interface ScheduleDays extends MarkedDays {
  groupedByStartDate: ReadonlyMap<string, readonly ScheduleDay[]>;
}

export interface Schedule {
  /** The first answer is still to come. */
  loading: boolean;
  query: Query;
  days: ScheduleDays;
  /** How far the iOS calendar can be paged. */
  maxMonthsInPast: number;
  maxMonthsInFuture: number;
  onRefresh: () => Promise<void>;
}

/** The schedule around a month, which is named by any of its days. */
export function useGetSchedule(month: string): Schedule {
  const user = use(UserContext);
  const navigation = useTypedNavigation();
  const store = useAppStore();
  const [today] = useState(() => new Date());
  const { startDate, endDate, maxMonthsInPast, maxMonthsInFuture } = useWindow(month);

  const [fromDate, toDate] = [toISODateString(startDate), toISODateString(endDate)];
  const query = useGetMobileEmployeeSchedulePageInfoQuery({
    variables: user?.id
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
  });
  const { observable } = query;
  useEffect(() => {
    // What is asked for here may be new to the phone's calendar, too.
    const subscription = observable.subscribe(({ loading }) => void (loading && shareCalendarSync(store)));
    return () => subscription.unsubscribe();
  }, [observable, store]);
  const gone = useGone(observable);
  const isKept = (day: ScheduleDay | null): day is ScheduleDay =>
    day !== null &&
    !day.assignment?.cancelledAtUtc &&
    !gone.has(`VacancyDetail ${day.id}`) &&
    !gone.has(`Assignment ${day.assignment?.id}`);

  const onRefresh = async () => {
    // A failure shows in the page, and what was there stays.
    if (!query.isSkipped) await query.refetch().catch(() => {});
  };
  const onFocus = useEffectEvent(() => {
    if (!query.loading) void onRefresh();
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  const data = useSeen(`${fromDate} ${toDate}`, query.data);
  return {
    loading: !user?.id || (query.isLoading && query.networkStatus === NetworkStatus.loading),
    query: { ...query, data },
    days: {
      today,
      groupedByStartDate: groupByStartDate(data?.employee?.employeeAssignmentSchedule?.filter(isKept) ?? []),
      ...getUnavailability(data?.user?.pagedUserUnavailableTime2?.results ?? [], user?.availableTime ?? [], {
        fromDate,
        toDate,
      }),
    },
    maxMonthsInPast,
    maxMonthsInFuture,
    onRefresh,
  };
}

/** The data, or what was seen under the same key before: whoever pages back has it at once, also offline. */
function useSeen<Data>(key: string, data: Data | undefined) {
  const [seen, setSeen] = useState<Readonly<Record<string, Data>>>({});
  if (data && seen[key] !== data) setSeen({ ...seen, [key]: data });
  return data ?? seen[key];
}

/**
 * From when to when the schedule is loaded: school years as the calendar shows them, and half a year each way where the
 * month lies outside of all that are known. They are those of one district, and people may work in another one by then.
 */
function useWindow(month: string) {
  const bounds = useIosSubAssignmentBounds();
  const day = readDate(month);
  const [firstDay, lastDay] = [startOfMonth(day), lastDayOfMonth(day)];
  const [firstStart, firstEnd] = useBeginningAndEndOfSchoolYear(firstDay);
  const [lastStart, lastEnd] = useBeginningAndEndOfSchoolYear(lastDay);
  const reach = firstStart && lastStart ? 0 : 6;
  return {
    maxMonthsInPast: bounds?.monthsInPast ?? 0,
    maxMonthsInFuture: bounds?.monthsInFuture ?? 0,
    startDate: min([subMonths(firstDay, reach), bounds?.startDate ?? firstStart ?? lastStart ?? firstDay]),
    endDate: max([lastDayOfMonth(addMonths(day, reach)), bounds?.endDate ?? lastEnd ?? firstEnd ?? lastDay]),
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
