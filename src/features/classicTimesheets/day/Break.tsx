/*
 * Puts a number field inside a pressable row, so that a press anywhere on the row focuses the
 * field. The text goes to the parent as typed, unparsed, and comes back as the duration. Only the
 * focus is kept here; leaving the field clears it and then tells the parent, which can send the
 * value.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput } from 'react-native';
import { t } from '#/core/text';
import { EntryRow } from './EntryRow';
import { rowText } from './rowText';

type Props = {
  canEditBreak: boolean;
  /** Minutes. */
  duration?: number | null;
  onChange: (text: string) => void;
  onBlur: () => void;
};

/** How long the break was. Pressed anywhere, the row lets one type over it. */
export const Break = ({ canEditBreak, duration, onChange, onBlur }: Props) => {
  const input = useRef<TextInput>(null);
  // A duration of 0 or null gives an empty value, so the row at rest shows the placeholder and
  // reads "0 min". On focus both the placeholder and the unit go, which leaves the field empty for
  // typing.
  const [isFocused, setIsFocused] = useState(false);
  const style = [rowText.value, !canEditBreak && rowText.disabled];
  return (
    <EntryRow
      isField
      label={t('Break')}
      // A press on the field itself would reach the row as well.
      disabled={!canEditBreak || isFocused}
      hasArrow={canEditBreak}
      onPress={() => input.current?.focus()}
    >
      <TextInput
        ref={input}
        accessibilityLabel={t('Break')}
        aria-disabled={!canEditBreak}
        editable={canEditBreak}
        keyboardType="number-pad"
        onBlur={() => {
          setIsFocused(false);
          onBlur();
        }}
        onChangeText={onChange}
        onFocus={() => setIsFocused(true)}
        placeholder={isFocused ? undefined : '0'}
        placeholderTextColor={StyleSheet.flatten(style).color}
        selectTextOnFocus
        style={[style, styles.input]}
        value={String(duration || '')}
      />
      {!isFocused && <Text style={style}> min</Text>}
    </EntryRow>
  );
};

const styles = StyleSheet.create({ input: { flex: 1, minWidth: 0, padding: 0 } });
