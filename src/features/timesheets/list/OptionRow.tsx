/*
 * Shows the label of the chosen option in a form row and opens a picker on a press. Only whether
 * the picker is open is held here; the choice itself belongs to the caller.
 */
import { useState } from 'react';
import { isIos } from '#/core/platform';
import { FormOption } from '#/ui/forms/FormOption';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { WheelPanel } from '#/ui/pickers/WheelPanel';

type Props = {
  label: string;
  /**
   * With an empty list the row is disabled, so no picker can be opened from it.
   */
  options: readonly { value: string; label: string }[];
  /**
   * Without a value, or with one that isn't among the options, the row shows no label.
   */
  value?: string;
  /**
   * The wheel has a blank entry in front for the time before a choice. Landing on it isn't passed
   * on, so the wheel can change a choice but not clear it.
   */
  onChange: (value: string) => void;
};

/** A row with one of a few: chosen by a wheel in the iOS look, in a dialog in the Android look. */
export const OptionRow = ({ label, options, value, onChange }: Props) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FormOption
        label={label}
        value={options.find((option) => option.value === value)?.label}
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
          onChange={(next) => next !== undefined && onChange(next)}
        />
      ) : (
        <ChoiceDialog isOpen={isOpen} setIsOpen={setIsOpen} options={options} value={value} onChange={onChange} />
      )}
    </>
  );
};
