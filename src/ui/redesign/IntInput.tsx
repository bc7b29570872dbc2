import { useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import Animated from 'react-native-reanimated';
import { colorsV2 } from '../theme/colors';
import { useInputBorderColorAnimation } from './useInputBorderColorAnimation';

type Props = {
  /** What the screen reader calls the field. */
  label: string;
  value: number;
  handleChange: (value: number) => void;
  placeholder?: number | string;
  isFocused?: boolean;
  setIsFocused: (isFocused: boolean) => void;
  padDigits: number;
  maxDigits: number;
  min: number;
  max: number;
};

/** A field for a whole number. It takes no keystroke that would leave its range. */
export const IntInput = ({
  label,
  value,
  handleChange,
  placeholder = 0,
  isFocused,
  setIsFocused,
  padDigits,
  maxDigits,
  min,
  max,
}: Props) => {
  const padded = (shown: number | string) => String(shown).padStart(padDigits, '0');
  const [text, setText] = useState(padded(value));
  const { borderColorAnimated } = useInputBorderColorAnimation({
    isFocused,
    borderColorFrom: `${colorsV2.red100}00`,
    borderColorTo: colorsV2.red100,
  });

  const onChangeText = (typed: string) => {
    const number = Number.parseInt(typed, 10);
    const isAccepted = number >= min && number <= max;
    if (isAccepted || typed === '') setText(typed);
    if (isAccepted) handleChange(number);
  };

  return (
    <Animated.View style={[styles.frame, borderColorAnimated]}>
      <TextInput
        accessibilityLabel={label}
        keyboardType="numeric"
        maxLength={maxDigits}
        onBlur={() => {
          setText(padded(value));
          setIsFocused(false);
        }}
        onChangeText={onChangeText}
        onFocus={() => setIsFocused(true)}
        placeholder={padded(placeholder)}
        returnKeyType="next"
        selectionColor={colorsV2.red100}
        selectTextOnFocus
        style={styles.field}
        value={text}
      />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  // Narrower only where the row would not fit: on the smallest phones.
  frame: { flexShrink: 1, width: 104, borderWidth: 2, borderRadius: 4, overflow: 'hidden' },
  field: {
    minHeight: 85,
    padding: 10,
    fontSize: 32,
    textAlign: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
    backgroundColor: colorsV2.gray10,
  },
});
