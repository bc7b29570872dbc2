/*
 * Asks for one page of waiting timesheets in the selected organisation and opens the one that is
 * pressed. The choice about the current period lives here and is part of the variables, so
 * changing it asks the server again. Without an organisation skipToken holds the query back, and a
 * press does nothing.
 */
import { useState } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import {
  type GetTimesheetV2ApprovalInboxItemsQuery,
  useGetTimesheetV2ApprovalInboxItemsQuery,
} from '../operations.generated';

type Inbox = NonNullable<
  NonNullable<GetTimesheetV2ApprovalInboxItemsQuery['timeSheet']>['pagedTimeSheetApprovalInboxV2']
>;
export type InboxItem = NonNullable<NonNullable<Inbox['results']>[number]>;

/** The first fifty timesheets that wait for the administrator. */
export function useTimesheetV2Inbox() {
  const navigation = useTypedNavigation();
  const orgId = useSelectedOrgId();
  // On at first. It is plain component state, so the choice is lost when the component that uses
  // the hook unmounts.
  const [includeCurrentPeriod, setIncludeCurrentPeriod] = useState(true);
  const query = useGetTimesheetV2ApprovalInboxItemsQuery({
    fetchPolicy: 'network-only',
    variables: orgId ? { limit: 50, offset: 0, orderByStartDate: false, orgId, includeCurrentPeriod } : skipToken,
  });
  return {
    orgId,
    list: useRows(query.data?.timeSheet?.pagedTimeSheetApprovalInboxV2?.results),
    includeCurrentPeriod,
    setIncludeCurrentPeriod,
    loading: query.isLoading,
    query,
    // Hands over all approval states of the timesheet, not just the first one that serves as the
    // row's key.
    onEntryPress: ({ orgUserId, payPeriodId, approvalStateIds }: InboxItem) => {
      if (!orgId) return;
      navigation.navigate(ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN, {
        orgId,
        employeeId: orgUserId,
        payPeriodId,
        approvalStateIds,
      });
    },
  };
}
