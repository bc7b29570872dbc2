import { addYears } from 'date-fns';
import { use, useEffect, useEffectEvent } from 'react';
import { useGone } from '#/core/api/gone';
import { skipToken } from '#/core/api/queryLayer';
import { useBeginningAndEndOfSchoolYear } from '#/core/organisation/schoolYearDays';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { readDate, toISODateString } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { readExceptions } from './availability';
import { useGetAvailableAndUnavailableTimeQuery } from './operations.generated';

/** Which exceptions are shown: from today to a year after this school year, or after today when there is none. */
export function useShownTime() {
  const userId = use(UserContext)?.id;
  const fromDate = useToday();
  const today = readDate(fromDate);
  const [, lastDay = today] = useBeginningAndEndOfSchoolYear(today);
  return { userId, limit: 100, offset: 0, fromDate, toDate: toISODateString(addYears(lastDay, 1)) };
}

/** When the person can work, asked for anew each time they come to the page. */
export function useGetAvailableAndUnavailableTime() {
  const navigation = useTypedNavigation();
  const variables = useShownTime();
  const query = useGetAvailableAndUnavailableTimeQuery({
    variables: variables.userId ? variables : skipToken,
    fetchPolicy: 'network-only',
  });
  const onRefresh = async () => {
    // A failure shows in the page, and what was there stays.
    if (!query.isSkipped) await query.refetch().catch(() => {});
  };
  const onFocus = useEffectEvent(() => {
    if (!query.loading) void onRefresh();
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  const gone = useGone(query.observable);
  const exceptions = readExceptions(query.data).filter(({ id }) => !gone.has(`UserUnavailableTime ${id}`));
  return { data: query.data, query, exceptions, onRefresh, navigation };
}
