import { addMonths, endOfMonth, startOfMonth, subMonths } from 'date-fns';
import { useMemo, useState } from 'react';
import { useGone } from '#/core/api/gone';
import { skipToken } from '#/core/api/queryLayer';
import { isIos } from '#/core/platform';
import { useUserId } from '#/core/session/useUserId';
import { readDate, toISODateString } from '#/core/time/dates';
import { getMonthDays } from '#/core/time/listDays';
import { useGetEmployeeAbsenceScheduleQuery } from '#/features/people';
import { getWeeks } from '#/ui/calendar/days';
import type { Query } from '#/ui/page/QueryContent';
import { includes, learn, nothingKnown, type ServerAbsence, type Span } from './knownAbsences';
import { useCurrentJointSchoolYear } from './useCurrentJointSchoolYear';
import { getListedDays } from './useShowSelectedDays';

const toSpan = (days: readonly string[]): Span => ({ fromDate: days[0] ?? '', toDate: days.at(-1) ?? '' });

interface Shown {
  today: string;
  /** Its week or month is listed. */
  selectedDay: string;
  /** Any day of the month that the calendar shows. */
  shownMonth: string;
}

/**
 * One's own absences. The iOS look knows those of the school year at once, and asks for other months when the calendar
 * comes to them; the Android look asks for each month.
 */
export function useAbsences({ today, selectedDay, shownMonth }: Shown) {
  const year = useYear(today);
  const weeks = getWeeks(shownMonth).flat();
  const month = toSpan(isIos ? weeks.map(({ dateString }) => dateString) : getMonthDays(shownMonth));
  const needsMonth = !year || !includes([year], month);
  const queries = [useSpan(year), useSpan(needsMonth ? month : undefined)] as const;

  const [known, setKnown] = useState(nothingKnown);
  let latest = known;
  for (const { data, span } of queries) {
    if (data && span && !latest.answers.includes(data)) latest = learn(latest, span, data);
  }
  if (latest !== known) setKnown(latest);

  const employeeAbsenceSchedule = useKept(latest.absences);
  const isListKnown = includes(latest.spans, toSpan(getListedDays(selectedDay)));
  // A failure shows in the page, and what was there stays.
  const refetch = () => Promise.allSettled(queries.map((one) => one.isSkipped || one.refetch()));
  const asked = queries[needsMonth ? 1 : 0];
  // The month that is looked at may be there without the school year in which the listed week lies.
  const told = (asked.isDone && queries.find(({ isError }) => isError)) || asked;
  const query: Query = { ...told, data: isListKnown ? latest : undefined, refetch };
  return {
    query,
    /** All that the server has said, as one answer. */
    data: latest.answers.length > 0 ? { employee: { employeeAbsenceSchedule } } : undefined,
    onRefresh: refetch,
  };
}

/** Without those withdrawn since. The calendar is drawn anew for another list, so it stays the same while nothing changes. */
function useKept(absences: readonly ServerAbsence[]) {
  const gone = useGone();
  return useMemo(() => absences.filter(({ id }) => !gone.has(`Absence ${id}`)), [absences, gone]);
}

function useSpan(span?: Span) {
  const userId = useUserId();
  const query = useGetEmployeeAbsenceScheduleQuery({
    variables: userId && span ? { userId, ...span, showDenied: true } : skipToken,
    fetchPolicy: 'no-cache',
  });
  return { ...query, span };
}

/** The school year, or months around today while it isn't known. */
function useYear(today: string): Span | undefined {
  const year = useCurrentJointSchoolYear();
  if (!isIos) return undefined;
  const day = readDate(today);
  const { startDate, endDate } = year ?? {
    startDate: startOfMonth(subMonths(day, 6)),
    endDate: endOfMonth(addMonths(day, 2)),
  };
  return { fromDate: toISODateString(startDate), toDate: toISODateString(endDate) };
}
