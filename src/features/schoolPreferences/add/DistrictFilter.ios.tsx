/*
 * Shows the chosen district in a form row and opens a wheel to choose another. The caller holds
 * the choice as an id; only the open state lives here. The wheel's first entry has no value, so
 * that a choice can be undone.
 */
import { useState } from 'react';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import type { DistrictFilterProps } from './DistrictFilterProps';

export const DistrictFilter = ({ orgOptions, setDistrict, districtData }: DistrictFilterProps) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FormOption
        label={t('district')}
        value={orgOptions.find(({ value }) => value === districtData)?.label ?? t('Select a district')}
        onPress={() => setIsOpen(true)}
      />
      <WheelPanel
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        label={t('district')}
        options={[{ value: undefined, label: '' }, ...orgOptions]}
        value={districtData}
        onChange={setDistrict}
      />
    </>
  );
};
