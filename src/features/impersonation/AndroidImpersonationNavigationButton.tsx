/*
 * Gives the shared row its Android look, with a chevron and white text, and leaves presses and
 * visibility to that row.
 */
import { StyleSheet } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { ImpersonationRow } from './ImpersonationRow';

export const AndroidImpersonationNavigationButton = () => (
  <ImpersonationRow
    icon="chevron-right"
    iconColor="rgba(255, 255, 255, 0.54)"
    iconSize={getResponsiveValue(23)}
    textColor={colors.white}
    fontSize={getResponsiveValue(16)}
    style={styles.row}
  />
);

/**
 * The row puts its green background after this style, so a background set here would give way
 * while somebody is acted as.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(46),
    paddingHorizontal: SIDE_PADDING_ANDROID,
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(255, 255, 255, 0.2)',
  },
});
