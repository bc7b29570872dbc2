/*
 * Renders a section's heading in the form with the common side margin and more room above than
 * below, so that it belongs visibly to what follows.
 */
import { StyleSheet } from 'react-native';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

export const SectionTitle = ({ children }: { children: string }) => (
  <AbsenceTypography variant="subheader" style={styles.title}>
    {children}
  </AbsenceTypography>
);

const styles = StyleSheet.create({
  title: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(24),
    marginBottom: getResponsiveValue(4),
  },
});
