/*
 * Reads pay codes cache first and hands out the bare rows, without a loading or error state.
 */
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetPayCodesQuery } from './operations.generated';

/** An organisation's pay codes. */
export function usePayCodes(orgId?: string | null) {
  const { data } = useGetPayCodesQuery({ variables: orgId ? { orgId } : skipToken, fetchPolicy: 'cache-first' });
  return useRows(data?.orgRef_PayCode?.all);
}
