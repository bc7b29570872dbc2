/*
 * Shows the notifications as a long list with the toggle row, and leaves loading and failure to
 * QueryContent. It holds no state: rows, flags and handlers come from useNotifications by way of
 * the screens.
 */
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { PageLoading } from '#/ui/page/PageLoading';
import { type Query, QueryContent } from '#/ui/page/QueryContent';
import type { Notification } from './filterNotifications';
import { NotificationItem, ToggleRow } from './NotificationItem';

type Props = {
  query: Query;
  notifications: readonly Notification[];
  /** From which the rows tell how long ago something was. */
  now: Date;
  showedReadNotification: boolean;
  /**
   * While true, the loading page replaces the list, so neither a row nor the toggle can be pressed
   * until the marks are settled.
   */
  isMarkingAll: boolean;
  onPress: (notification: Notification) => Promise<void>;
  onToggle: () => void;
  /**
   * This and onRefresh are what remains in `list` and goes to LongList untouched. A prop added
   * here goes there too, unless it is taken out by name.
   */
  onEndReached: () => void;
  onRefresh: () => Promise<void>;
};

/** What both looks show below their headers. */
export const NotificationRows = ({
  query,
  notifications,
  now,
  showedReadNotification,
  isMarkingAll,
  onPress,
  onToggle,
  ...list
}: Props) => {
  if (isMarkingAll) return <PageLoading />;
  const toggle = <ToggleRow showedReadNotification={showedReadNotification} onPress={onToggle} />;
  // The toggle is placed once: as the header when there are no rows, else as the footer after the
  // last one.
  const isEmpty = notifications.length === 0;
  return (
    <QueryContent query={query}>
      {() => (
        <LongList
          {...list}
          header={isEmpty ? toggle : undefined}
          rows={notifications}
          keyExtractor={getId}
          renderItem={(item) => <NotificationItem item={item} now={now} onPress={onPress} />}
          emptyText={t('No notifications')}
          ListFooterComponent={isEmpty ? undefined : toggle}
          onEndReachedThreshold={0}
          question={String(showedReadNotification)}
        />
      )}
    </QueryContent>
  );
};

const getId = ({ id }: Notification) => id;
