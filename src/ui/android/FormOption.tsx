/*
 * Draws a pressable form row with a bold label at the left, the current value at the right and a
 * chevron after it. The line limit decides the layout as well as the cut: with a limit both texts
 * are shortened to it, without one they wrap and the right side takes the enlarged style.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type FormOptionProps, formRow } from '../formRow';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';

export const FormOption = ({ label, value, onPress, disabled = false, visible = true }: FormOptionProps) => {
  // Must stay above the early return, because React needs the same hooks in the same order on each
  // render, whether the row is visible or not.
  const lines = useLineLimit(1);
  if (!visible) return null;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[formRow.row, styles.row]}
    >
      <Text numberOfLines={lines} style={styles.label}>
        {label}
      </Text>
      <View style={[formRow.right, !lines && formRow.enlarged]}>
        <Text numberOfLines={lines} style={[formRow.value, text]}>
          {value}
        </Text>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="chevron-right"
          color={colors.grey3}
          size={getResponsiveValue(24)}
          style={[styles.chevron, disabled && styles.hidden]}
        />
      </View>
    </TouchableOpacity>
  );
};

/**
 * Shared by label and value, so both sides of the row keep the same size and line height.
 */
const text = { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24) };

/**
 * `hidden` only makes the chevron transparent. It still takes up its space, so the value doesn't
 * shift when the row is disabled or enabled.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_ANDROID },
  label: { ...text, flexShrink: 1, fontWeight: 'bold', marginRight: SIDE_PADDING_ANDROID },
  chevron: {
    marginLeft: getResponsiveValue(10),
    marginRight: getResponsiveValue(-4),
    marginBottom: getResponsiveValue(-2),
    transform: [{ rotate: '-90deg' }],
  },
  hidden: { opacity: 0 },
});
