/*
 * Picks a school year and loads the owner's timesheets for it. The owner's organisation gives the
 * list of years and the current one; owner and selected year together give the variables of the
 * history query, which is skipped until both are there. The rows come back without nulls and
 * sorted, beside the queries that are not skipped and a setter that changes the year and so the
 * query.
 */
import { format } from 'date-fns';
import { useMemo, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { useCurrentSchoolYear } from '#/core/organisation/useTimeOffBalances';
import { compareTexts } from '#/core/utils/lists';
import { type GetEmployeeTimesheetHistoryQuery, useGetEmployeeTimesheetHistoryQuery } from '../operations.generated';
import { useTimesheetOwner } from '../useTimesheetOwner';

type Present<Value> = NonNullable<Value>;
type Page = Present<Present<GetEmployeeTimesheetHistoryQuery['timeEntry']>['pagedEmployeeTimesheetHistory']>;
export type TimesheetRecord = Present<Present<Page['results']>[number]>;

/**
 * The arguments are swapped, b before a, which turns the order of compareTexts round.
 */
const latestFirst = (a: TimesheetRecord, b: TimesheetRecord) =>
  compareTexts(b.payPeriod?.startDate, a.payPeriod?.startDate);

/** "2026 - 2027" */
export const labelYear = ({ startDate, endDate }: { startDate: Date; endDate: Date }) =>
  [startDate, endDate].map((date) => format(date, 'yyyy')).join(' - ');

/** Somebody's timesheets of one school year, the latest first. */
export function useTimesheets() {
  const owner = useTimesheetOwner();
  const years = useAllSchoolYears(owner?.orgId);
  const current = useCurrentSchoolYear(owner?.orgId);
  const [chosenId, setChosenId] = useState<string>();
  const find = (id?: string) => years.allSchoolYears.find((year) => year.id === id);
  // An unset id, or one that the list does not hold, falls back to the current school year. That
  // one is looked up in the list too, so with nothing chosen this stays undefined until the list
  // has it.
  const selectedYear = find(chosenId) ?? find(current.currentSchoolYear?.id);

  const query = useGetEmployeeTimesheetHistoryQuery({
    fetchPolicy: 'network-only',
    variables:
      owner && selectedYear
        ? { orgId: owner.orgId, employeeId: owner.id, schoolYearId: selectedYear.id, limit: 100, offset: 0 }
        : skipToken,
  });
  const results = query.data?.timeEntry?.pagedEmployeeTimesheetHistory?.results;
  // The sort works in place, but on the new array that filter makes, so the query's own result
  // keeps its order.
  const timesheetHistory = useMemo(() => (results ?? []).filter((row) => row !== null).sort(latestFirst), [results]);
  return {
    allSchoolYears: years.allSchoolYears,
    selectedYear,
    selectedYearLabel: selectedYear && labelYear(selectedYear),
    /** None brings the current school year back. */
    onYearChange: (id?: string) => setChosenId(id),
    timesheetHistory,
    queries: [years.query, current.query, query].filter(({ isSkipped }) => !isSkipped),
    refetch: query.refetch,
  };
}
