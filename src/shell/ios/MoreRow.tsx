/*
 * A pressable line of the menu with a label, an arrow and, if asked for, an icon in front. It
 * knows nothing of where it leads; the caller's onPress decides that.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * The type admits a single icon name, so a row with another icon needs it added here first.
 */
type Props = { name: string; icon?: 'help-outline'; onPress: () => void };

export const MoreRow = ({ name, icon, onPress }: Props) => (
  <TouchableOpacity accessibilityRole="button" onPress={onPress} style={styles.row}>
    {icon && (
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={icon}
        color={colors.red}
        size={getResponsiveValue(23)}
        style={styles.icon}
      />
    )}
    <Text style={styles.name}>{name}</Text>
    <MaterialIcon
      set={MATERIAL_ICON_SET}
      name="keyboard-arrow-right"
      color={colors.red}
      size={getResponsiveValue(33)}
    />
  </TouchableOpacity>
);

/**
 * The name takes all the width left over, which pushes the arrow to the right edge. The height is
 * a minimum, so a row can grow with larger text.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(44),
    paddingHorizontal: SIDE_PADDING_IOS,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
    borderBottomColor: colors.grey3,
  },
  icon: { marginRight: getResponsiveValue(8) },
  name: { flex: 1, fontSize: getResponsiveValue(17), color: colors.black },
});
