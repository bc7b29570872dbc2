import type { ReactNode, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import Animated from 'react-native-reanimated';
import { colorsV2 } from '../theme/colors';
import { hexToRgba } from '../theme/hexToRgba';
import { useInputBorderColorAnimation } from './useInputBorderColorAnimation';

type Props = Omit<TextInputProps, 'style'> & {
  ref?: Ref<TextInput>;
  /** What the screen reader calls the field. */
  label: string;
  isFocused?: boolean;
};

/** A large field for a few digits. */
export const NumberField = ({ ref, label, isFocused, ...input }: Props): ReactNode => {
  const { borderColorAnimated } = useInputBorderColorAnimation({
    isFocused,
    borderColorFrom: hexToRgba(colorsV2.red100) ?? colorsV2.white,
    borderColorTo: colorsV2.red100,
  });
  return (
    <Animated.View style={[styles.frame, borderColorAnimated]}>
      <TextInput
        ref={ref}
        accessibilityLabel={label}
        keyboardType="numeric"
        // Two digits fit on the smallest phones.
        maxFontSizeMultiplier={1.4}
        placeholderTextColor={colorsV2.gray60}
        returnKeyType="next"
        selectionColor={colorsV2.red100}
        selectTextOnFocus
        style={styles.field}
        {...input}
      />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  // Narrower only where the row would not fit: on the smallest phones.
  frame: { flexShrink: 1, width: 104, maxWidth: '100%', borderWidth: 2, borderRadius: 4, overflow: 'hidden' },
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
