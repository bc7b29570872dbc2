/*
 * Asks for one page of approvals in the selected organisation and turns a press on one of them
 * into navigation. The query goes out beside its rows, because the page also needs its state and
 * its refetch. Without an organisation skipToken replaces the variables and nothing is asked.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { ADMIN_APPROVE_TIME_TIMESHET_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import {
  type GetTimesheetApprovalInboxItemsQuery,
  useGetTimesheetApprovalInboxItemsQuery,
} from '../../operations.generated';

type Inbox = NonNullable<NonNullable<GetTimesheetApprovalInboxItemsQuery['timeEntry']>['pagedTimeSheetApprovalInbox']>;
export type InboxItem = NonNullable<NonNullable<Inbox['results']>[number]>;

/** The first fifty approvals that wait for the administrator. */
export function useInbox() {
  const navigation = useTypedNavigation();
  const orgId = useSelectedOrgId();
  const query = useGetTimesheetApprovalInboxItemsQuery({
    // What was decided a moment ago is no longer there.
    fetchPolicy: 'network-only',
    variables: orgId ? { limit: 50, offset: 0, orderByStartDate: false, orgId } : skipToken,
  });
  return {
    list: useRows(query.data?.timeEntry?.pagedTimeSheetApprovalInbox?.results),
    loading: query.isLoading,
    query,
    onEntryPress: ({ id, orgUserId, payPeriodId }: InboxItem) => {
      // An item that lacks its employee or pay period cannot be opened, so the press does nothing
      // instead of navigating with half of the ids.
      if (!orgId || !orgUserId || !payPeriodId) return;
      navigation.navigate(ADMIN_APPROVE_TIME_TIMESHET_SCREEN, {
        employeeId: orgUserId,
        orgId,
        payPeriodId,
        approvalInboxTimeEntryId: id,
      });
    },
  };
}
