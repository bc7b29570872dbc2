import { ScrollView, StyleSheet } from 'react-native';
import { PickerOption } from '../pickers/PickerOption';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { ModalContainer } from './ModalContainer';

type Props<Value> = {
  /** What the screen reader calls it. */
  label: string;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  options: readonly { value: Value; label: string }[];
  value?: Value | null;
  onChange: (value: Value) => void;
};

/** The Android look's way to choose one of a few: a tap does it. In the iOS look it is `WheelPanel`. */
export const ChoiceDialog = <Value extends string | number>({
  label,
  isOpen,
  setIsOpen,
  options,
  value,
  onChange,
}: Props<Value>) => (
  <ModalContainer label={label} visible={isOpen} setVisibility={setIsOpen} withBackdropPress style={styles.centred}>
    <ScrollView accessibilityRole="radiogroup" style={styles.card}>
      {options.map((option) => (
        <PickerOption
          key={option.value}
          label={option.label}
          selected={option.value === value}
          onPress={() => {
            setIsOpen(false);
            onChange(option.value);
          }}
        />
      ))}
    </ScrollView>
  </ModalContainer>
);

const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  card: {
    flexGrow: 0,
    width: getResponsiveValue(345),
    maxWidth: '100%',
    borderRadius: getResponsiveValue(12),
    backgroundColor: colors.white,
  },
});
