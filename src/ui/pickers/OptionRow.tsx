import { useState } from 'react';
import { isIos } from '#/core/platform';
import { FormOption } from '../forms/FormOption';
import { ChoiceDialog } from '../modals/ChoiceDialog';
import { WheelPanel } from './WheelPanel';

type Props<Value> = {
  label: string;
  options: readonly { value: Value; label: string }[];
  value?: Value;
  /** What the row says of the choice, if that is more than its option's label. */
  valueLabel?: string;
  onChange: (value: Value) => void;
  /** Names a first option that stands for no choice. Without it the wheel has a blank one. */
  noneLabel?: string;
  /** That first option was chosen. */
  onClear?: () => void;
  /** The wheel is put away: its choice won't change any more. */
  onClose?: () => void;
  disabled?: boolean;
};

/** A row with one of a few: chosen by a wheel in the iOS look, in a dialog in the Android look. */
export const OptionRow = <Value extends string>({
  label,
  options,
  value,
  valueLabel,
  onChange,
  noneLabel,
  onClear,
  onClose,
  disabled = false,
}: Props<Value>) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FormOption
        label={label}
        value={valueLabel ?? options.find((option) => option.value === value)?.label}
        // Names of schools may differ only at their end.
        valueLines={0}
        onPress={() => setIsOpen(true)}
        disabled={disabled || options.length === 0}
      />
      {isIos ? (
        <WheelPanel
          isOpen={isOpen}
          onClose={() => {
            setIsOpen(false);
            onClose?.();
          }}
          label={label}
          options={[{ value: undefined, label: noneLabel ?? '' }, ...options]}
          value={value}
          onChange={(next) => (next === undefined ? onClear?.() : onChange(next))}
        />
      ) : (
        <ChoiceDialog
          label={label}
          isOpen={isOpen}
          setIsOpen={setIsOpen}
          options={noneLabel ? [{ value: '', label: noneLabel }, ...options] : options}
          value={value ?? ''}
          onChange={(next) => (next === '' ? onClear?.() : onChange(next as Value))}
        />
      )}
    </>
  );
};
