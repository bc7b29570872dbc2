import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, View } from 'react-native';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';

type Props = {
  icon: 'menu' | 'arrow-back' | 'notifications';
  /** What the screen reader calls it. */
  label: string;
  isExpanded?: boolean;
  onPress: () => void;
  iconStyle?: StyleProp<TextStyle>;
  /** Drawn over the icon. */
  children?: ReactNode;
};

export const HeaderButton = ({ icon, label, isExpanded, onPress, iconStyle, children }: Props) => (
  <TouchableOpacity
    accessibilityLabel={label}
    accessibilityRole="button"
    aria-expanded={isExpanded}
    onPress={() => onPress()}
    style={styles.button}
  >
    <View>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={icon}
        color={colors.white}
        size={getResponsiveValue(28)}
        style={iconStyle}
      />
      {children}
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    width: getResponsiveValue(50),
    height: getResponsiveValue(50),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
