import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';

/** What the screen reader calls a bell. */
export const bellLabel = (name: string, unread = 0) =>
  unread > 0 ? `${name}, ${t('{{unread}} unread', { unread })}` : name;

/** At the corner of a bell while notifications are unread. */
export const UnreadDot = () => <View testID="unread" style={styles.dot} />;

const SIZE = getResponsiveValue(10);

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.emerald,
  },
});
