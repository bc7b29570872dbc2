/*
 * Shows the chosen district in a form row and opens a dialog to choose another. The caller holds
 * the choice as an id; only the open state lives here. An id without a matching option shows the
 * prompt.
 */
import { useState } from 'react';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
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
      <ChoiceDialog
        isOpen={isOpen}
        setIsOpen={setIsOpen}
        options={orgOptions}
        value={districtData}
        onChange={setDistrict}
      />
    </>
  );
};
