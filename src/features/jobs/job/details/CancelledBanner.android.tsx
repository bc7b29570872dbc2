import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

export const CancelledBanner = ({ assignmentId }: { assignmentId?: string }) => (
  <Text accessibilityLiveRegion="polite" style={styles.banner}>
    {`${t('assignment')} C#${assignmentId ?? ''} ${t('isCancelled')}`}
  </Text>
);

const styles = StyleSheet.create({
  banner: {
    marginBottom: getResponsiveValue(12),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.red,
  },
});
