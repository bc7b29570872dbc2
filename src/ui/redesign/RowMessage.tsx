/*
 * Puts an alert icon and a text in error style side by side, centred on each other when the
 * message takes several lines.
 */
import { StyleSheet, View } from 'react-native';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { AbsenceTypography } from './AbsenceTypography';

/** What is wrong with the row above. */
export const RowMessage = ({ message }: { message: string }) => (
  <View style={styles.line}>
    <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name="alert-circle-outline" color={colorsV2.deepRed100} size={18} />
    <AbsenceTypography variant="subText" error style={styles.text}>
      {message}
    </AbsenceTypography>
  </View>
);

/**
 * React Native does not shrink a text in a row by default, so without `flexShrink` a long message
 * would run past the edge instead of breaking into lines.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    paddingBottom: getResponsiveValue(8),
  },
  text: { flexShrink: 1 },
});
