import { useState } from 'react';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { nameChoice, type SettingOptionProps } from './settingOptionProps';

/** A row that opens a wheel. Only "Done" chooses what the wheel points at. */
export const SettingOption = ({ label, options, emptyText, value, onChange }: SettingOptionProps) => {
  const [isOpen, setIsOpen] = useState(false);
  const [preSelectedValue, setPreSelectedValue] = useState(value);
  const toggle = (isNowOpen: boolean) => {
    setPreSelectedValue(value);
    setIsOpen(isNowOpen);
  };
  const isKnown = options.some((option) => option.value === value);
  // A wheel always points at something. Without this, its only option could not be turned to.
  const none = { value, label: options.length > 0 ? t('select') : (emptyText ?? '') };
  return (
    <>
      {/* Without any text the row would ask for a choice. */}
      <FormOption label={label} value={nameChoice({ options, value }) || ' '} onPress={() => toggle(true)} />
      <WheelPanel
        isOpen={isOpen}
        onClose={() => toggle(false)}
        onDone={() => {
          toggle(false);
          if (preSelectedValue !== value) onChange(preSelectedValue);
        }}
        label={label}
        options={isKnown ? options : [none, ...options]}
        value={preSelectedValue}
        onChange={setPreSelectedValue}
      />
    </>
  );
};
