import { useState } from 'react';
import { isIos } from '#/core/platform';
import { FormOption } from '../forms/FormOption';
import { ChoiceDialog } from '../modals/ChoiceDialog';
import { WheelPanel } from './WheelPanel';

type Props = {
  label: string;
  options: readonly { value: string; label: string }[];
  value?: string;
  /** What the row says of the choice, if that is more than its option's label. */
  valueLabel?: string;
  onChange: (value: string) => void;
  /** The wheel was turned to its blank first row. */
  onClear?: () => void;
};

/** A row with one of a few: chosen by a wheel in the iOS look, in a dialog in the Android look. */
export const OptionRow = ({ label, options, value, valueLabel, onChange, onClear }: Props) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FormOption
        label={label}
        value={valueLabel ?? options.find((option) => option.value === value)?.label}
        onPress={() => setIsOpen(true)}
        disabled={options.length === 0}
      />
      {isIos ? (
        <WheelPanel
          isOpen={isOpen}
          onClose={() => setIsOpen(false)}
          label={label}
          options={[{ value: undefined, label: '' }, ...options]}
          value={value}
          onChange={(next) => (next === undefined ? onClear?.() : onChange(next))}
        />
      ) : (
        <ChoiceDialog
          label={label}
          isOpen={isOpen}
          setIsOpen={setIsOpen}
          options={options}
          value={value}
          onChange={onChange}
        />
      )}
    </>
  );
};
