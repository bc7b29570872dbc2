import { Pressable, StyleSheet, View } from 'react-native';
import { isAndroid } from '#/core/platform';
import { FormSwitch } from './FormSwitch';

type Props = { title: string; value: boolean; onValueChange: (value: boolean) => void; disabled?: boolean };

/** A row with a switch, for a setting that people look for to turn it on. */
export const Option = ({ title, value, onValueChange, disabled = false }: Props) => (
  <View>
    <FormSwitch visible label={title} value={value} onChange={onValueChange} disabled={disabled} />
    {/* The Android look's switch is small; a finger beside it means it too. */}
    {isAndroid && !value && !disabled && (
      <Pressable accessible={false} onPress={() => onValueChange(true)} style={styles.besideSwitch} />
    )}
  </View>
);

const styles = StyleSheet.create({
  besideSwitch: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 100 },
});
