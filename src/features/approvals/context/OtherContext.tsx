/*
 * Draws one table for each distinct school of a request, filled with the other requests that
 * groupByLocation puts under that school. Nothing is grouped until QueryContent calls the function
 * inside it. Each request then passes through describe, whose three cells must stay in the order
 * of the columns.
 */
import { parseISO } from 'date-fns';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { QueryContent } from '#/ui/page/QueryContent';
import { getDateRangeDisplay } from '../details/getDateRangeDisplay';
import { ContextTable } from './ContextTable';
import { groupByLocation } from './groupByLocation';
import type { OtherRequest, useOtherContextData } from './useOtherContextData';

type Props = ReturnType<typeof useOtherContextData> & {
  request: { id: string; isNormalVacancy: boolean };
  locationIds: readonly string[];
};

/** Who else is away, or needed, at each school of a request while it lasts. */
export const OtherContext = ({ vacancies, locations, queries, request, locationIds }: Props) => (
  <QueryContent query={queries}>
    {() => {
      const others = groupByLocation(vacancies, request);
      return (
        <>
          {[...new Set(locationIds)].map((locationId) => {
            // A school that is not among the locations leaves the name undefined; the filter below
            // then drops it, and the title has no " @ " at its end.
            const name = locations.find(({ id }) => id === locationId)?.name;
            return (
              <ContextTable
                key={locationId}
                title={[t('Other requests'), name].filter(Boolean).join(' @ ')}
                columns={[t('Name'), t('Dates'), t('Reason')]}
                rows={(others.get(locationId) ?? []).map((other) => ({ id: other.id, cells: describe(other) }))}
                emptyText={t('No requests')}
              />
            );
          })}
        </>
      );
    }}
  </QueryContent>
);

function describe({ isNormalVacancy, position, absence, details, startDate, endDate }: OtherRequest) {
  const employee = absence?.employee;
  const name = isNormalVacancy ? position?.title : fullName(employee);
  // One reason stands for the whole request: that of its first day, and for an absence the first
  // usage of that day.
  const reason = isNormalVacancy
    ? details?.[0]?.vacancyReason
    : absence?.details?.[0]?.reasonUsages?.[0]?.absenceReason;
  // A missing date is parsed from '' into an invalid one, for which getDateRangeDisplay returns an
  // empty text.
  const dates = getDateRangeDisplay(parseISO(startDate ?? ''), parseISO(endDate ?? ''));
  return [name ?? '', dates, reason?.name ?? ''] as const;
}
