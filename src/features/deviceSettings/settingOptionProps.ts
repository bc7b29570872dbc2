import { t } from '#/core/text';

/** Of both looks of `SettingOption`. */
export type SettingOptionProps = {
  label: string;
  options: readonly { value: string; label: string }[];
  /** Stands where there is nothing to choose from. */
  emptyText?: string;
  /** Empty until something has been chosen. */
  value: string;
  onChange: (value: string) => void;
};

/** What the row says. A choice that isn't there any more has no name. */
export const nameChoice = ({ options, value }: Pick<SettingOptionProps, 'options' | 'value'>) =>
  value ? options.find((option) => option.value === value)?.label : t('select');
