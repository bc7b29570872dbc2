/*
 * Draws a label above a text input of several lines, controlled by the parent. The line that parts
 * it from what follows belongs to the wrapper; with `isFramed` the wrapper loses it, and the input
 * gets a border of its own instead.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { touchSlop } from '../theme/touchSlop';

type Props = {
  label?: string;
  placeholder?: string;
  /**
   * Null and missing both become an empty string, so the input stays controlled and old text can't
   * linger in it.
   */
  value?: string | null;
  onChange?: (text: string) => void;
  /**
   * When false, the text is also announced as disabled, but its look doesn't change.
   */
  editable?: boolean;
  /** Among texts that are only read, a frame shows where to type. */
  isFramed?: boolean;
};

export const TextArea = ({ label, placeholder, value, onChange, editable = true, isFramed = false }: Props) => (
  <View style={!isFramed && styles.wrapper}>
    <Text style={styles.label}>{label}</Text>
    <TextInput
      multiline
      accessibilityLabel={label}
      aria-disabled={!editable}
      autoCapitalize="none"
      autoCorrect={false}
      editable={editable}
      hitSlop={touchSlop(LINE_HEIGHT)}
      onChangeText={onChange}
      placeholder={placeholder}
      placeholderTextColor={colors.grey2}
      style={[styles.input, isFramed && styles.frame]}
      value={value ?? ''}
    />
  </View>
);

/**
 * Shared by the text style and the touch area, which is thus reckoned for a single line, the least
 * the input can show.
 */
const LINE_HEIGHT = 20;

/**
 * In a frame at least 72 design units high, short text has to be aligned to the top, or Android
 * may centre it.
 */
const styles = StyleSheet.create({
  wrapper: { borderBottomWidth: 1, borderBottomColor: '#ddd', paddingVertical: getResponsiveValue(17) },
  label: { fontSize: getResponsiveValue(17), fontWeight: '600', color: colors.black, lineHeight: 22 },
  input: { fontSize: getResponsiveValue(15), lineHeight: LINE_HEIGHT, letterSpacing: -0.24 },
  frame: {
    minHeight: getResponsiveValue(72),
    marginTop: getResponsiveValue(8),
    padding: getResponsiveValue(8),
    borderWidth: 1,
    borderColor: colors.black,
    textAlignVertical: 'top',
  },
});
