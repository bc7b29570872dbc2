import { use } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { KeptListContext } from '../list/KeptList';
import { type CheckInReportItem, useGetPagedCheckInReportQuery } from '../operations.generated';

/** An employee's record as it is now; the one from the list until it has come. */
export function useFreshRecord(known: CheckInReportItem) {
  const orgId = useSelectedOrgId();
  const { date } = use(KeptListContext);
  const { data, refetch } = useGetPagedCheckInReportQuery({
    // The server finds people by their names alone.
    variables:
      orgId && date
        ? { orgId, date, limit: 100, offset: 0, nameSearchText: known.lastName || known.firstName }
        : skipToken,
    fetchPolicy: 'network-only',
  });
  const record = data?.checkInReport?.paged?.results?.find((one) => one?.employeeId === known.employeeId);
  return {
    record: record ?? known,
    refresh: async () => {
      await refetch().catch(() => {});
    },
  };
}
