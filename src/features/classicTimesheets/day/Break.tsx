import { useRef, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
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

/** How long the break was. Pressed anywhere, the row lets one type, and ends that. */
export const Break = ({ canEditBreak, duration, onChange, onBlur }: Props) => {
  const input = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  const toggle = () => (input.current?.isFocused() ? input.current.blur() : input.current?.focus());
  return (
    <EntryRow isField label={t('Break')} disabled={!canEditBreak} onPress={toggle}>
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
        style={[rowText.value, styles.input, !canEditBreak && rowText.disabled]}
        value={isFocused ? String(duration || '') : `${duration || 0} min`}
      />
    </EntryRow>
  );
};

const styles = StyleSheet.create({ input: { flex: 1, minWidth: 0, padding: 0 } });
