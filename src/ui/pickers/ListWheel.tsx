import { Picker } from '@react-native-picker/picker';

export type ListWheelProps<Value> = {
  /** What the screen reader calls the wheel. */
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
};

/** The iOS wheel. It points at its first option when `value` is none of them. */
export const ListWheel = <Value,>({ label, options, value, onChange }: ListWheelProps<Value>) => (
  <Picker
    accessibilityLabel={label}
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
