/*
 * Lists an employee's absences in a school year as a table of reason, dates and creation time. The
 * absences are mapped to rows of text first, and QueryContent, which is given the queries, wraps
 * the table that shows them.
 */
import { parseISO } from 'date-fns';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { QueryContent } from '#/ui/page/QueryContent';
import { getDateRangeDisplay } from '../details/getDateRangeDisplay';
import { ContextTable } from './ContextTable';
import type { useAbsenceContext } from './useAbsenceContext';

type Props = ReturnType<typeof useAbsenceContext> & { employeeName: string };

/**
 * One row of dashes for an employee without absences. It keeps the column headings in place, which
 * ContextTable drops for an empty list.
 */
const none = [{ id: '', cells: ['-', '-', '-'] as const }];

/** When else somebody is away in the same school year. */
export const AbsencesContext = ({ employeeName, employeeAbsences, queries, ...schoolYear }: Props) => {
  const { beginningOfSchoolYear: first, endOfSchoolYear: last } = schoolYear;
  // A year from August 2026 to June 2027 gives '2026-2027'. If either end is missing this is
  // falsy, and no table is drawn.
  const years = first && last && `${first.getFullYear()}-${last.getFullYear()}`;
  // Only the first reason of the first detail is shown. `as const` makes the cells a tuple of
  // three, as ContextTable's type demands.
  const rows = employeeAbsences.map(({ id, startDate, endDate, createdLocal, details }) => ({
    id,
    cells: [
      details?.[0]?.reasonUsages?.[0]?.absenceReason?.name ?? '',
      getDateRangeDisplay(parseISO(startDate ?? ''), parseISO(endDate ?? '')),
      formatIsoDateIfPossible(createdLocal, 'MMM d h:mm a'),
    ] as const,
  }));
  return (
    <QueryContent query={queries}>
      {() => (
        <>
          {years && (
            <ContextTable
              title={`${employeeName}'s ${t('absences in')} ${years}`}
              columns={[t('Reason'), t('Dates'), t('Created date')]}
              rows={rows.length > 0 ? rows : none}
            />
          )}
        </>
      )}
    </QueryContent>
  );
};
