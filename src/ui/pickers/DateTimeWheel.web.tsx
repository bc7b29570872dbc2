/*
 * Draws a day or a time of day as three wheels side by side. Each wheel shows its own part of
 * `value` and, on a choice, writes that part into a copy of the whole date, which `change` brings
 * within the limits before reporting it. No choice is kept here: the wheels follow once the owner
 * passes the new `value` down.
 */
import { clamp, format, getDaysInMonth, setDate, setHours, setMinutes, setMonth, setYear } from 'date-fns';
import { View } from 'react-native';
import type { DateTimeWheelProps } from './DateTimeWheel';
import { ListWheel } from './ListWheel';

/**
 * `count` is a length, not the last value: `range(2015, 21)` runs from 2015 to 2035.
 */
const range = (from: number, count: number, write: (value: number) => string = String) =>
  Array.from({ length: count }, (_, index) => ({ value: from + index, label: write(from + index) }));

/**
 * Months count from 0, as `Date` has them. The date is the first of the month, which exists in all
 * twelve.
 */
const MONTHS = range(0, 12, (month) => format(new Date(2000, month), 'MMMM'));
/**
 * Hour 0 of either half reads "12", but the values stay 0 to 11, so that a half can be added to
 * them.
 */
const HOURS = range(0, 12, (hour) => String(hour || 12));
const MINUTES = range(0, 60, (minute) => String(minute).padStart(2, '0'));
/**
 * The values are the hours to add: 3 PM is 3 + 12 = 15, and 12 AM is 0 + 0 = 0.
 */
const HALVES = [
  { value: 0, label: 'AM' },
  { value: 12, label: 'PM' },
];

export const DateTimeWheel = ({ label, mode, value, onChange, minimumDate, maximumDate }: DateTimeWheelProps) => {
  // A limit that isn't given becomes the earliest or the latest time that a `Date` can hold, which
  // leaves that side open.
  const change = (date: Date) =>
    onChange(clamp(date, { start: minimumDate ?? new Date(-8.64e15), end: maximumDate ?? new Date(8.64e15) }));
  const hour = value.getHours();
  return (
    <View accessibilityLabel={label} style={{ flexDirection: 'row' }}>
      {mode === 'date' ? (
        <>
          <ListWheel
            label="Month"
            options={MONTHS}
            value={value.getMonth()}
            onChange={(month) => change(setMonth(value, month))}
          />
          <ListWheel
            label="Day"
            options={range(1, getDaysInMonth(value))}
            value={value.getDate()}
            onChange={(day) => change(setDate(value, day))}
          />
          <ListWheel
            label="Year"
            options={range(new Date().getFullYear() - 10, 21)}
            value={value.getFullYear()}
            onChange={(year) => change(setYear(value, year))}
          />
        </>
      ) : (
        <>
          <ListWheel
            label="Hour"
            options={HOURS}
            value={hour % 12}
            onChange={(next) => change(setHours(value, next + (hour < 12 ? 0 : 12)))}
          />
          <ListWheel
            label="Minute"
            options={MINUTES}
            value={value.getMinutes()}
            onChange={(minute) => change(setMinutes(value, minute))}
          />
          <ListWheel
            label="AM or PM"
            options={HALVES}
            value={hour < 12 ? 0 : 12}
            onChange={(half) => change(setHours(value, (hour % 12) + half))}
          />
        </>
      )}
    </View>
  );
};
