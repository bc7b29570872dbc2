import DateTimePicker from '@react-native-community/datetimepicker';

export type DateTimeWheelProps = {
  label: string;
  mode: 'date' | 'time';
  value: Date;
  onChange: (value: Date) => void;
  minimumDate?: Date;
  maximumDate?: Date;
};

/** The iOS wheels for a day or a time of day. What they don't show of `value` stays as it is. */
export const DateTimeWheel = ({ label, onChange, ...props }: DateTimeWheelProps) => (
  <DateTimePicker
    {...props}
    accessibilityLabel={label}
    display="spinner"
    locale="en-US"
    onValueChange={(_event, date) => onChange(date)}
  />
);
