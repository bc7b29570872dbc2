/*
 * The inbox as Android shows it: a page header with a menu above the rows. The screen finds the
 * organisation, and the list below it gets everything else from useNotifications.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { useInboxOrgId } from '#/core/unread/useUnreadNotificationCount';
import { PageHeader } from '#/ui/android/PageHeader';
import { colors } from '#/ui/theme/colors';
import { NotificationRows } from './NotificationRows';
import { useNotifications } from './useNotifications';

/** It stays as it is while the person is on other pages, but for what was unfolded. */
export const NotificationsScreen = () => {
  const orgId = useInboxOrgId();
  // Another key makes React mount a new list, so the toggle, the number of loaded pages and the
  // marks of one organisation don't carry over to the next.
  return <NotificationList key={orgId} orgId={orgId} />;
};

const NotificationList = ({ orgId }: { orgId?: string }) => {
  // The menu entry is there even with nothing to mark. Its handler then does nothing.
  const { canMarkAll, onMarkAll, ...rows } = useNotifications(orgId);
  return (
    <View style={styles.page}>
      <PageHeader
        title={t('notifications')}
        hideBell
        menuOpts={[{ text: t('Mark all as read'), handler: () => canMarkAll && onMarkAll() }]}
      />
      <NotificationRows {...rows} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
