import { StyleSheet, View } from 'react-native';
import { FeatureFlag } from '#/core/api/schema.generated';
import { useOrgHasFeatureFlags } from '#/core/organisation/useOrgHasFeatureFlags';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';

/** Says that a day has been verified, where the organisation lets its substitutes know. */
export const VerifiedMark = () =>
  useOrgHasFeatureFlags(FeatureFlag.ShowVerifiedChecksForSubs).result && (
    <View accessible accessibilityRole="image" accessibilityLabel={t('Verified')} style={styles.mark}>
      <MaterialIcon set={MATERIAL_ICON_SET} name="done-all" color={colors.successDark} size={SIZE} />
    </View>
  );

const SIZE = getResponsiveValue(28);

// Higher than the line it ends, it comes later than the rest and must not move the rows below.
const styles = StyleSheet.create({
  mark: { marginLeft: getResponsiveValue(8), marginVertical: getResponsiveValue(-3) },
});
