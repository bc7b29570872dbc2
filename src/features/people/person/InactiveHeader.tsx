/*
 * Draws a full sentence on a yellow band and decides nothing itself: `PersonScreen` shows it above
 * the tab once the person's record has come and its `active` is not set.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** Over the page of somebody who doesn't work there any more. */
export const InactiveHeader = () => <Text style={styles.band}>{t('This person is currently inactive')}</Text>;

const styles = StyleSheet.create({
  band: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textAlign: 'center',
    color: colors.black,
    backgroundColor: colors.yellow,
  },
});
