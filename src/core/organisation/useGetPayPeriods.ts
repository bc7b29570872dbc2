import { addDays, format } from 'date-fns';
import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { compareTexts } from '../utils/lists';
import { type GetPayPeriodsQuery, useGetPayPeriodsQuery } from './operations.generated';

type Rows = NonNullable<NonNullable<GetPayPeriodsQuery['payPeriod']>['bySchoolYear']>;

/** A pay period as one chooses it: its label is "Jan 5 - Jan 18". */
export type LabelledPayPeriod = NonNullable<Rows[number]> & { startDate: string; endDate: string; label: string };

/** Those that have begun by tomorrow, the newest first. */
export function listPayPeriods(rows: Rows, today: string): LabelledPayPeriod[] {
  const tomorrow = addDays(readDate(today), 1);
  return rows
    .flatMap((row) => {
      const { startDate, endDate } = row ?? {};
      if (!row || !startDate || !endDate || readDate(startDate) > tomorrow) return [];
      const label = [startDate, endDate].map((date) => format(readDate(date), 'MMM d')).join(' - ');
      return { ...row, startDate, endDate, label };
    })
    .sort((a, b) => compareTexts(b.startDate, a.startDate));
}

/** The pay periods of a school year: those of one employee, or all. */
export function useGetPayPeriods(orgId?: string | null, schoolYearId?: string | null, employeeId?: string | null) {
  const query = useGetPayPeriodsQuery({
    variables: orgId && schoolYearId ? { orgId, schoolYearId, ...(employeeId && { employeeId }) } : skipToken,
  });
  const rows = query.data?.payPeriod?.bySchoolYear;
  const today = useToday();
  const periods = useMemo(() => listPayPeriods(rows ?? [], today), [rows, today]);
  return { loading: query.isLoading, periods, query };
}
