import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { minutesToFormattedHours } from '../approval/minutesToFormattedHours';
import { useGetTimesheetV2ApprovalTimesheetQuery } from '../operations.generated';
import { getWork } from './getWork';
import { InboxRow } from './InboxRow';
import type { InboxItem } from './useTimesheetV2Inbox';

type Props = { orgId: string; item: InboxItem; onPress: (item: InboxItem) => void };

/** A timesheet in the inbox. It asks for its own schedule and schools. */
export const TimeEntries = ({ orgId, item, onPress }: Props) => {
  const { data } = useGetTimesheetV2ApprovalTimesheetQuery({
    variables: { orgId, employeeId: item.orgUserId, payPeriodId: item.payPeriodId },
    // What is known shows at once; the hours may have been corrected since.
    fetchPolicy: 'cache-and-network',
  });
  const { scheduled, locations } = getWork(data?.timeSheet?.timeSheetViewForEmployee);
  return (
    <InboxRow
      item={item}
      work={[item.position?.name, locations.join(', ')].filter(Boolean).join(', ')}
      scheduled={t(isIos ? ' •  Scheduled: {{time}} h' : 'Scheduled: {{time}} h', {
        time: minutesToFormattedHours(scheduled),
      })}
      onPress={() => onPress(item)}
    />
  );
};
