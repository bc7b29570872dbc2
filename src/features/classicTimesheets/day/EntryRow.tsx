import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formRow } from '#/ui/forms/formRow';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { useTextGrowth } from '#/ui/useTextGrowth';
import { rowText } from './rowText';

type Props = {
  label: string;
  disabled: boolean;
  onPress: () => void;
  /** Where there is nothing to open, the arrow leaves its room empty. */
  hasArrow?: boolean;
  /** The row holds a field: it is no button of its own. */
  isField?: boolean;
  children: ReactNode;
};

/** A row of an entry's form: a text as its value, or what else it holds. */
export const EntryRow = ({ label, disabled, onPress, hasArrow = !disabled, isField = false, children }: Props) => (
  <Touchable
    accessible={!isField}
    accessibilityRole={isField ? undefined : 'button'}
    disabled={disabled}
    onPress={() => onPress()}
    style={[formRow.row, useTextGrowth() > 1 && formRow.enlarged, rowText.row]}
  >
    <Text style={rowText.label}>{label}</Text>
    <View style={[formRow.right, formRow.enlargedRight, isField && styles.fill]}>
      {typeof children === 'string' ? (
        <Text style={[rowText.value, styles.text, disabled && rowText.disabled]}>{children}</Text>
      ) : (
        children
      )}
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name="chevron-right"
        color={colors.grey3}
        size={rowText.chevronSize}
        style={[rowText.chevron, !hasArrow && styles.hidden]}
      />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  text: { flexShrink: 1 },
  hidden: { opacity: 0 },
});
