import { addMonths, endOfMonth, startOfMonth } from 'date-fns';
import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { CalendarDayType } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { useAbsenceCreateDateMonthsBounds } from '#/core/organisation/schoolYearDays';
import { readDate, toISODateString } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { useGetContractScheduleDatesQuery } from '../operations.generated';
import type { VacancyForm } from '../record/VacancyForm';

/** The days without work by the vacancy's contract, in all months that the calendar shows. */
export function useContractSchedule({ vacancy }: { vacancy: VacancyForm }) {
  const [monthsBack, monthsAhead] = useAbsenceCreateDateMonthsBounds();
  const today = readDate(useToday());
  const contractId = vacancy.CONTRACT?.id;
  const { data } = useGetContractScheduleDatesQuery({
    variables: contractId
      ? {
          contractId,
          fromDate: toISODateString(startOfMonth(addMonths(today, -monthsBack))),
          toDate: toISODateString(endOfMonth(addMonths(today, monthsAhead))),
        }
      : skipToken,
  });
  const days = useRows(data?.contractSchedule?.contractScheduleDates);
  return {
    nonWorkingDates: useMemo(
      () => days.filter(({ calendarDayTypeId }) => calendarDayTypeId === CalendarDayType.NonWorkDay),
      [days],
    ),
  };
}
