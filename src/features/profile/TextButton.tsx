/*
 * Draws a short text as a button, red unless told otherwise and half transparent while disabled.
 * The text is a thin target, so the area that takes touches is widened by `touchSlop`.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';

type Props = { label: string; onPress: () => void; disabled?: boolean; color?: string };

/** A few words to press, among the lines of a page. */
export const TextButton = ({ label, onPress, disabled = false, color = colors.red }: Props) => (
  <Touchable
    accessibilityRole="button"
    disabled={disabled}
    hitSlop={touchSlop(LINE_HEIGHT)}
    onPress={() => onPress()}
    style={disabled && styles.disabled}
  >
    <Text style={[styles.label, { color }]}>{label}</Text>
  </Touchable>
);

/**
 * Shared by the text and the touch area, so that the slop is reckoned from the real height of the
 * line.
 */
const LINE_HEIGHT = getResponsiveValue(22);

const styles = StyleSheet.create({
  label: { fontSize: getResponsiveValue(17), lineHeight: LINE_HEIGHT },
  disabled: { opacity: 0.5 },
});
