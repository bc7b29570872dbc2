/*
 * Draws a button with a bolt and a label, and hands the press to the caller, who does the filling.
 * While disabled it is shown at half its opacity, and `Touchable` is told so too.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';

/**
 * Without a `label` the default is translated at each render, not once at load. `onPress` is
 * called without the press event.
 */
type Props = { onPress: () => void; disabled?: boolean; label?: string };

/** Fills in what the schedule says. */
export const QuickFill = ({ onPress, disabled = false, label = t('Quick fill') }: Props) => (
  <Touchable
    accessibilityRole="button"
    disabled={disabled}
    onPress={() => onPress()}
    style={[styles.button, disabled && styles.disabled]}
  >
    <MaterialIcon set={MATERIAL_ICON_SET} name="bolt" color={colorsV2.white} size={getResponsiveValue(20)} />
    <Text style={styles.label}>{label}</Text>
  </Touchable>
);

/**
 * `minHeight` lets the button grow with a label of several lines, and `flexShrink` makes a long
 * label wrap beside the icon instead of running over the padding.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: getResponsiveValue(44),
    marginHorizontal: SIDE_PADDING_IOS,
    marginVertical: getResponsiveValue(12),
    paddingHorizontal: getResponsiveValue(12),
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: getResponsiveValue(6),
    backgroundColor: colorsV2.deepBlue100,
  },
  disabled: { opacity: 0.5 },
  label: {
    flexShrink: 1,
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
    color: colorsV2.white,
  },
});
