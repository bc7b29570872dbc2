/*
 * Shows the current option's name in a form row, and all the options in a dialog once the row is
 * pressed. Only whether the dialog is open is kept here; the choice is the owner's, who hears of
 * it through `onValueChange`.
 */
import { useState } from 'react';
import { ChoiceDialog } from '../modals/ChoiceDialog';
import { PickerRow } from './PickerRow';

type Props<Id> = {
  title: string;
  /** The id of the current option. */
  value?: Id | null;
  options: readonly { id: Id; name: string }[];
  onValueChange: (id: Id) => void;
};

/** A form row that opens a list to choose from. */
export const Picker = <Id extends string | number>({ title, value, options, onValueChange }: Props<Id>) => {
  const [visible, setVisible] = useState(false);
  // Stays `undefined` when no option has this id, and the row then shows only its title.
  const current = options.find(({ id }) => id === value)?.name;
  return (
    <>
      <PickerRow title={title} value={current} isOpen={visible} onPress={() => setVisible(true)} />
      <ChoiceDialog
        label={title}
        isOpen={visible}
        setIsOpen={setVisible}
        options={options.map(({ id, name }) => ({ value: id, label: name }))}
        value={value}
        onChange={onValueChange}
      />
    </>
  );
};
