/*
 * Tells in two lines, a small caption and a large number, that an assignment is cancelled.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';

/**
 * The live region sits on the surrounding view and gets one text of its own, in normal case, since
 * the caption is put in capitals for the eye only. A missing id leaves a bare `#` in both places.
 */
export const CancelledBanner = ({ assignmentId = '' }: { assignmentId?: string }) => (
  <View {...useLiveRegion(`${t('assignmentCancelled')} #${assignmentId}`)} style={styles.banner}>
    <Text style={styles.caption}>{t('assignmentCancelled').toUpperCase()}</Text>
    <Text style={styles.number}>{`${t('cancelled')} #${assignmentId}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  banner: { marginBottom: getResponsiveValue(16) },
  caption: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.red },
  number: {
    fontSize: getResponsiveValue(27),
    lineHeight: getResponsiveValue(34),
    fontWeight: 'bold',
    color: colors.red,
  },
});
