/*
 * Draws a compact filled button in the caller's colour; when disabled it turns grey and takes no
 * press.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';

type Props = { color: string; text: string; onPress: () => void; disabled?: boolean };

export const ScreenActionButton = ({ color, text, onPress, disabled = false }: Props) => (
  <TouchableOpacity
    accessibilityRole="button"
    disabled={disabled}
    hitSlop={touchSlop(HEIGHT)}
    onPress={onPress}
    style={[styles.button, { backgroundColor: disabled ? colorsV2.gray80 : color }]}
  >
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
);

/**
 * Shared by the touch area and the minimum height, so both change together. The component reads it
 * only on rendering, but the styles read it at once, so it must stay above them.
 */
const HEIGHT = getResponsiveValue(36);

const styles = StyleSheet.create({
  button: {
    minHeight: HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: getResponsiveValue(12),
    borderRadius: getResponsiveValue(8),
  },
  text: { color: colorsV2.white, fontSize: getResponsiveValue(14), fontWeight: '600' },
});
