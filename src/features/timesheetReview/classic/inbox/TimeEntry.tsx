/*
 * Adapts one classic inbox item to the shared InboxRow: the warning mark needs at least one
 * tracking error, a missing position or location drops out together with its comma, and a press
 * hands back the whole item.
 */
import { t } from '#/core/text';
import { minutesToFormattedHours } from '../../approval/minutesToFormattedHours';
import { InboxRow } from '../../inbox/InboxRow';
import type { InboxItem } from './useInbox';

type Props = { timeEntry: InboxItem; onPress: (item: InboxItem) => void };

/** An approval in the inbox. */
export const TimeEntry = ({ timeEntry, onPress }: Props) => (
  <InboxRow
    item={timeEntry}
    hasWarnings={Boolean(timeEntry.trackingErrors?.length)}
    work={[timeEntry.position?.name, timeEntry.location?.name].filter(Boolean).join(', ')}
    scheduled={t('Scheduled: {{time}} h', { time: minutesToFormattedHours(timeEntry.schedulePaidDurationMinutes) })}
    onPress={() => onPress(timeEntry)}
  />
);
