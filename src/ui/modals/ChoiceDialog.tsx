import { FlatList, StyleSheet } from 'react-native';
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
    <FlatList
      accessibilityRole="radiogroup"
      data={options}
      keyExtractor={(option) => String(option.value)}
      renderItem={({ item: option }) => (
        <PickerOption
          label={option.label}
          selected={option.value === value}
          onPress={() => {
            setIsOpen(false);
            onChange(option.value);
          }}
        />
      )}
      // More than fit, and not all of a large district's schools.
      initialNumToRender={30}
      style={styles.card}
    />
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
