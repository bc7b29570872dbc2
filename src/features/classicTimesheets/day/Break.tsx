import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { formRow } from '#/ui/forms/formRow';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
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
    <Touchable accessible={false} disabled={!canEditBreak} onPress={toggle} style={[formRow.row, rowText.row]}>
      <Text style={rowText.label}>{t('Break')}</Text>
      <View style={styles.right}>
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
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="chevron-right"
          color={colors.grey3}
          size={rowText.chevronSize}
          style={[rowText.chevron, !canEditBreak && styles.hidden]}
        />
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  right: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0, padding: 0 },
  hidden: { opacity: 0 },
});
