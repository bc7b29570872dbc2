/*
 * Asks the same inbox query twice for the selected organisation, once plainly and once with past
 * decisions, and returns the rows of both beside the queries themselves. Without an organisation,
 * `skipToken` keeps both from being sent.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useGetApprovalInboxItemsQuery } from '../operations.generated';

/** What waits for the administrator's decision, and what has had one. */
export function useApprovalData() {
  const orgId = useSelectedOrgId();
  const pending = useGetApprovalInboxItemsQuery({
    variables: orgId ? { orgId } : skipToken,
    fetchPolicy: 'network-only',
  });
  const previous = useGetApprovalInboxItemsQuery({
    variables: orgId ? { orgId, includePastDecisions: true } : skipToken,
    fetchPolicy: 'network-only',
  });
  return {
    pendingVacancies: useRows(pending.data?.vacancy?.approvalInboxV2?.results),
    previousDecisions: useRows(previous.data?.vacancy?.approvalInboxV2?.results),
    pending,
    previous,
    // Resolves once both have answered, and rejects as soon as one fails.
    handleRefetch: () => Promise.all([pending.refetch(), previous.refetch()]),
  };
}

export type InboxItem = ReturnType<typeof useApprovalData>['pendingVacancies'][number];
