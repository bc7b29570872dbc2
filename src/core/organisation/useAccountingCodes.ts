import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetAccountingCodesQuery } from './operations.generated';

/** An organisation's accounting codes, all of them or those of some schools. */
export function useAccountingCodes(orgId?: string | null, locationIds?: string[]) {
  const query = useGetAccountingCodesQuery({
    variables: orgId ? { orgId, locationIds } : skipToken,
    fetchPolicy: 'cache-first',
  });
  const { data, isLoading, isError, refetch } = query;
  return { accountingCodes: useRows(data?.orgRef_AccountingCode?.all), loading: isLoading, isError, refetch, query };
}
