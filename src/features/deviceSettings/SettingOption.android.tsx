/*
 * Pairs a row with a dialog that share one open flag. Without options, the dialog lists
 * `emptyText` as its one entry. Only a non-empty choice reaches `onChange`, and an empty `value`
 * is passed as `undefined`, so nothing is marked as chosen.
 */
import { useState } from 'react';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { PickerRow } from '#/ui/pickers/PickerRow';
import { nameChoice, type SettingOptionProps } from './settingOptionProps';

/** A row that opens a list. A tap chooses, also what was chosen before. */
export const SettingOption = ({ label, options, emptyText = '', value, onChange }: SettingOptionProps) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <PickerRow title={label} value={nameChoice({ options, value })} isOpen={isOpen} onPress={() => setIsOpen(true)} />
      <ChoiceDialog
        label={label}
        isOpen={isOpen}
        setIsOpen={setIsOpen}
        options={options.length > 0 ? options : [{ value: '', label: emptyText }]}
        value={value || undefined}
        onChange={(chosen) => chosen && onChange(chosen)}
      />
    </>
  );
};
