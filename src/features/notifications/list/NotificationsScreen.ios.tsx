/*
 * The inbox as iOS shows it: a page frame with a text button in its header, around the same rows
 * and the same hook as on Android.
 */
import { t } from '#/core/text';
import { useInboxOrgId } from '#/core/unread/useUnreadNotificationCount';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { PageFrame } from '#/ui/page/PageFrame';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { NotificationRows } from './NotificationRows';
import { useNotifications } from './useNotifications';

export const NotificationsScreen = renderOnlyWhenFocused(() => {
  const orgId = useInboxOrgId();
  // The key starts the list afresh when the organisation changes, with its state at the beginning.
  return <NotificationList key={orgId} orgId={orgId} />;
});

const NotificationList = ({ orgId }: { orgId?: string }) => {
  // The button is absent when nothing can be marked, and disabled while the marking runs. The
  // frame doesn't scroll, as the rows are a scrolling list themselves.
  const { canMarkAll, onMarkAll, ...rows } = useNotifications(orgId);
  return (
    <PageFrame
      title={t('notifications')}
      isFirst
      scrolls={false}
      headerRight={
        canMarkAll && (
          <HeaderTextButton label={t('Mark all as read')} disabled={rows.isMarkingAll} onPress={onMarkAll} />
        )
      }
    >
      <NotificationRows {...rows} />
    </PageFrame>
  );
};
