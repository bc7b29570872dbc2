import { Picker } from '@react-native-picker/picker';
import { useWindowDimensions } from 'react-native';
import { layOutWheel } from './layOutWheel';

export type ListWheelProps<Value> = {
  /** What the screen reader calls the wheel. */
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
};

/** The iOS wheel. It points at its first option when `value` is none of them. */
export const ListWheel = <Value,>({ label, options, value, onChange }: ListWheelProps<Value>) => {
  const { width } = useWindowDimensions();
  const { fontSize, lines } = layOutWheel(
    options.map((option) => option.label),
    width,
  );
  return (
    <Picker
      accessibilityLabel={label}
      itemStyle={{ fontSize }}
      numberOfLines={lines}
      selectedValue={options.findIndex((option) => option.value === value)}
      onValueChange={(index) => {
        const option = options[index];
        if (option) onChange(option.value);
      }}
    >
      {options.map((option, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the wheel knows its options by their places
        <Picker.Item key={index} value={index} label={option.label} />
      ))}
    </Picker>
  );
};
