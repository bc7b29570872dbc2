/*
 * Draws a check box with its label as one touchable row. It keeps no state: a press reports the
 * opposite of `value`, and the tick changes only when the parent passes the new value back.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../Touchable';
import { colors, colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';

type Props = {
  label: string;
  value: boolean;
  /**
   * Gets the wanted value, not the present one: `true` when an empty box is pressed.
   */
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /**
   * Colours the icon alone, ticked or not; the label stays black.
   */
  color?: string;
};

/**
 * The label is given to the row itself as well, so that a screen reader announces the name, role
 * and checked state together.
 */
export const CheckBox = ({ label, value, onChange, disabled = false, color = colorsV2.red100 }: Props) => (
  <Touchable
    accessibilityRole="checkbox"
    accessibilityLabel={label}
    aria-checked={value}
    disabled={disabled}
    onPress={() => onChange(!value)}
    style={[styles.row, disabled && styles.disabled]}
  >
    <MaterialIcon
      set={MATERIAL_ICON_SET}
      name={value ? 'check-box' : 'check-box-outline-blank'}
      color={color}
      size={getResponsiveValue(24)}
    />
    <Text style={styles.label}>{label}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.5 },
  label: { flexShrink: 1, marginLeft: getResponsiveValue(8), fontSize: getResponsiveValue(15), color: colors.black },
});
