/*
 * Draws a form row that shows a label and its current value and opens a choice when pressed. The
 * value side falls back to a "select..." prompt when nothing is chosen.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { type FormOptionProps, formRow } from '../formRow';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';

/**
 * A hidden row returns null and so takes no space. The press handler is optional and is called
 * without the touch event.
 */
export const FormOption = ({ label, value, onPress, disabled = false, visible = true }: FormOptionProps) => {
  // Called before the early return because React needs the same hooks on each render. A falsy
  // limit means the text may wrap, and then the value side also gets the enlarged style.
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
        <Text numberOfLines={lines} style={[formRow.value, text, disabled && styles.disabledValue]}>
          {value || `${t('select')}...`}
        </Text>
        {!disabled && (
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="chevron-right"
            color={colors.grey3}
            size={28}
            style={styles.chevron}
          />
        )}
      </View>
    </TouchableOpacity>
  );
};

/**
 * Shared by label and value so both sides match. It must stand above styles, which spreads it
 * while the module loads.
 */
const text = { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), letterSpacing: -0.41 };

/**
 * A disabled row draws no chevron, so its value gets a right margin of 33 instead: the icon's 28
 * plus its left margin of 5 before scaling. This keeps values lined up between enabled and
 * disabled rows; change the numbers together.
 */
const styles = StyleSheet.create({
  row: { paddingLeft: SIDE_PADDING_IOS, paddingRight: getResponsiveValue(10) },
  label: { ...text, flexShrink: 1, fontWeight: '600', marginRight: SIDE_PADDING_IOS },
  disabledValue: { opacity: 0.5, marginRight: 33 },
  chevron: { marginLeft: getResponsiveValue(5), marginBottom: getResponsiveValue(-2) },
});
