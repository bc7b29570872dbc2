/*
 * Tells in one bold red line that an assignment is cancelled. The same string is shown and handed
 * to the live region, so the two cannot drift apart.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';

export const CancelledBanner = ({ assignmentId }: { assignmentId?: string }) => {
  // With id 42 the middle part reads `C#42`; without an id it is just `C#`.
  const text = `${t('assignment')} C#${assignmentId ?? ''} ${t('isCancelled')}`;
  return (
    <Text {...useLiveRegion(text)} style={styles.banner}>
      {text}
    </Text>
  );
};

const styles = StyleSheet.create({
  banner: {
    marginBottom: getResponsiveValue(12),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.red,
  },
});
