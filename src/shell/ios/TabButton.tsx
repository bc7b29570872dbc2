import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { type IconDefinition, MaterialIcon } from '#/ui/theme/MaterialIcon';

interface Props extends TouchableOpacityProps {
  icon: IconDefinition;
  label: string;
  isActive: boolean;
  /** Drawn over the icon. */
  children?: ReactNode;
}

/** All buttons of the bar share its width evenly. */
export function TabButton({ icon, label, isActive, children, ...touchable }: Props) {
  const color = isActive ? colors.red : colors.white;
  return (
    <TouchableOpacity {...touchable} style={styles.button}>
      <View>
        <MaterialIcon {...icon} color={color} size={getResponsiveValue(22)} />
        {children}
      </View>
      {/* As in the phone's own tab bars: six words side by side have no room to grow. */}
      <Text numberOfLines={1} maxFontSizeMultiplier={1} style={[styles.label, { color }]}>
        {label}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: getResponsiveValue(10) },
});
