import { NetworkStatus } from '@apollo/client';
import { addMonths, lastDayOfMonth, startOfMonth } from 'date-fns';
import { use, useEffect, useEffectEvent, useState } from 'react';
import { useGone } from '#/core/api/gone';
import { skipToken } from '#/core/api/queryLayer';
import { useBeginningAndEndOfSchoolYear, useIosSubAssignmentBounds } from '#/core/organisation/schoolYearDays';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { readDate, toISODateString } from '#/core/time/dates';
import type { Query } from '#/ui/page/QueryContent';
import { syncCalendar } from '../calendar/syncCalendar';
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

  const [fromDate = '', toDate = ''] = [startDate, endDate].map((date) => date && toISODateString(date));
  const query = useGetMobileEmployeeSchedulePageInfoQuery({
    variables:
      user?.id && startDate && toDate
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
    onCompleted: () => void syncCalendar(store),
  });
  const gone = useGone(query.observable);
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
    // Between two school years there is nothing to load.
    query: { ...query, data: toDate ? data : {} },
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

/** From when to when the schedule is loaded: school years as the calendar shows them. Between two there is none. */
function useWindow(month: string) {
  const bounds = useIosSubAssignmentBounds();
  const areYearsKnown = useAppSelector(({ schoolYears }) => schoolYears.length > 0);
  const day = readDate(month);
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
    startDate: bounds?.startDate ?? firstStart ?? lastStart,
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
