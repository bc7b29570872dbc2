import { useState } from 'react';
import { NumberField } from './NumberField';
import { isTimePart } from './timeInput';

type Props = {
  /** What the screen reader calls the field. */
  label: string;
  value: number;
  handleChange: (value: number) => void;
  placeholder?: number | string;
  isFocused?: boolean;
  setIsFocused: (isFocused: boolean) => void;
  padDigits: number;
  maxDigits: number;
  min: number;
  max: number;
};

/** A field for a whole number. It takes no keystroke that would leave its range, but a 0 that others may follow. */
export const IntInput = ({
  label,
  value,
  handleChange,
  placeholder = 0,
  isFocused,
  setIsFocused,
  padDigits,
  maxDigits,
  min,
  max,
}: Props) => {
  const padded = (shown: number | string) => String(shown).padStart(padDigits, '0');
  const [text, setText] = useState(padded(value));

  const onChangeText = (typed: string) => {
    if (!isTimePart(typed, max + 1)) return;
    const isAccepted = typed !== '' && Number(typed) >= min;
    if (isAccepted || typed === '' || typed === '0') setText(typed);
    if (isAccepted) handleChange(Number(typed));
  };

  return (
    <NumberField
      label={label}
      isFocused={isFocused}
      maxLength={maxDigits}
      onBlur={() => {
        setText(padded(value));
        setIsFocused(false);
      }}
      onChangeText={onChangeText}
      onFocus={() => setIsFocused(true)}
      placeholder={padded(placeholder)}
      value={text}
    />
  );
};
