/*
 * Draws the rows of the inbox: one for each notification, and one that switches between unread and
 * read. Both are the same Row, which knows nothing of notifications and only takes a text, a time
 * and whether it is dimmed. A pressed notification is dimmed through an optimistic value, which
 * lasts as long as the promise of onPress.
 */
import { startTransition, useOptimistic } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { Notification } from './filterNotifications';
import { humanizeTime } from './humanizeTime';

type RowProps = { text: string; time?: string; isDimmed: boolean; onPress: () => void };

const Row = ({ text, time, isDimmed, onPress }: RowProps) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <View style={styles.texts}>
      <Text style={[styles.content, isDimmed && styles.dimmed]}>{text}</Text>
      {time && <Text style={styles.time}>{time}</Text>}
    </View>
    <MaterialIcon
      set={MATERIAL_ICON_SET}
      name="keyboard-arrow-right"
      color={isIos ? colors.red : colors.grey1}
      size={getResponsiveValue(24)}
    />
  </Touchable>
);

type ItemProps = { item: Notification; now: Date; onPress: (item: Notification) => Promise<void> };

export const NotificationItem = ({ item, now, onPress }: ItemProps) => {
  // The list has many rows to draw again: the pressed one pales before that.
  const [isRead, showAsRead] = useOptimistic(item.viewed);
  // A label may begin with a small letter, as "yesterday at 11:50 PM" does. The row shows
  // "Yesterday at 11:50 PM".
  const time = item.createdUtc ? humanizeTime(item.createdUtc, now) : '';
  return (
    <Row
      text={item.content ?? ''}
      time={time.charAt(0).toUpperCase() + time.slice(1)}
      isDimmed={isRead}
      onPress={() =>
        startTransition(async () => {
          // Has to be set inside the transition: React keeps the value until the action ends and
          // then goes back to item.viewed. A row whose mark was refused thus regains its full
          // strength with no code for it.
          showAsRead(true);
          // Awaited to keep the action open. Otherwise the row would turn back before the server
          // had answered.
          await onPress(item);
        })
      }
    />
  );
};

/**
 * The flag tells what is listed now, the text what a press would bring: true offers "Unread
 * notifications" at full strength, false offers the read ones, dimmed.
 */
type ToggleProps = { showedReadNotification: boolean; onPress: () => void };

/** The last row: it brings the read notifications, or leaves them out again. */
export const ToggleRow = ({ showedReadNotification, ...row }: ToggleProps) => (
  <Row
    {...row}
    text={t(showedReadNotification ? 'Unread notifications' : 'Previously read notifications')}
    isDimmed={!showedReadNotification}
  />
);

/**
 * The tests recognise a pale row by the opacity 0.5 of `dimmed`.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(12),
    paddingLeft: SIDE_PADDING_IOS,
    paddingRight: getResponsiveValue(8),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  texts: { flex: 1 },
  content: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(21), fontWeight: '600' },
  time: {
    marginTop: getResponsiveValue(4),
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    opacity: 0.48,
  },
  dimmed: { opacity: 0.5 },
});
