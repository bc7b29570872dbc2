/*
 * Draws a compact filled button in the caller's colour, or in grey while it is disabled.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';

type Props = { color: string; text: string; onPress: () => void; disabled?: boolean };

export const ScreenActionButton = ({ color, text, onPress, disabled = false }: Props) => (
  <Touchable
    accessibilityRole="button"
    disabled={disabled}
    hitSlop={touchSlop(HEIGHT)}
    onPress={onPress}
    style={[styles.button, { backgroundColor: disabled ? colorsV2.gray80 : color }]}
  >
    <Text style={styles.text}>{text}</Text>
  </Touchable>
);

/**
 * Both the minimum height and the touch area around the button are derived from this, so they
 * change together. It may stand below the component, which reads it only when rendering, after the
 * module has loaded.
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
