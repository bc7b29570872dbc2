import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from './theme/MaterialIcon';

/** Marks a day whose work has been confirmed. */
export const VerifiedIcon = () => (
  <View accessible accessibilityRole="image" accessibilityLabel={t('Verified')} style={styles.mark}>
    <MaterialIcon set={MATERIAL_ICON_SET} name="done-all" color={colors.successDark} size={getResponsiveValue(28)} />
  </View>
);

// Higher than the line it ends, it comes later than the rest and must not move the rows below.
const styles = StyleSheet.create({
  mark: { marginLeft: getResponsiveValue(8), marginVertical: getResponsiveValue(-3) },
});
