/*
 * Gives the shared row its iOS look, with a red arrow and black text, and leaves presses and
 * visibility to that row.
 */
import { StyleSheet } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { ImpersonationRow } from './ImpersonationRow';

export const IosImpersonationNavigationButton = () => (
  <ImpersonationRow
    icon="keyboard-arrow-right"
    iconColor={colors.red}
    iconSize={getResponsiveValue(33)}
    textColor={colors.black}
    fontSize={getResponsiveValue(17)}
    style={styles.row}
  />
);

/**
 * Comes after the row's own layout, so a justifyContent here would override what keeps text and
 * arrow apart.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(44),
    paddingHorizontal: SIDE_PADDING_IOS,
    borderBottomWidth: 0.5,
    borderBottomColor: colors.grey3,
  },
});
