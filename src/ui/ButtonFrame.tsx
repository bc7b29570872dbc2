import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from './Touchable';
import { getResponsiveValue } from './theme/getResponsiveValue';
import { touchSlop } from './theme/touchSlop';

type Props = {
  label?: string;
  /** What the screen reader says, where the label alone doesn't tell the button from its neighbours. */
  accessibilityLabel?: string;
  onPress?: () => void;
  disabled?: boolean;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Stands in for the label while the button is loading. */
  spinner?: ReactNode;
};

/** What every button of the kit is built on. */
export const ButtonFrame = ({
  label,
  accessibilityLabel = label,
  onPress,
  disabled = false,
  loading = false,
  style,
  textStyle,
  spinner,
}: Props) => {
  // Whatever height a screen gives it, it grows with its text.
  const { height = HEIGHT, ...look } = StyleSheet.flatten(style) ?? {};
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      aria-busy={loading}
      disabled={disabled}
      hitSlop={touchSlop(typeof height === 'number' ? height : HEIGHT)}
      onPress={() => onPress?.()}
      style={[styles.button, { minHeight: height }, look]}
    >
      {loading ? spinner : <Text style={[styles.label, textStyle]}>{label}</Text>}
    </Touchable>
  );
};

const HEIGHT = getResponsiveValue(44);

const styles = StyleSheet.create({
  button: { borderRadius: getResponsiveValue(4), alignItems: 'center', justifyContent: 'center' },
  label: { marginVertical: getResponsiveValue(4), fontSize: getResponsiveValue(17), textAlign: 'center' },
});
