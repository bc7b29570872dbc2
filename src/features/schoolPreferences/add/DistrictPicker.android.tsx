/*
 * Offers the districts in a dialog that the caller opens and closes. The dialog works with ids, so
 * the chosen one is looked up to hand on the whole option.
 */
import { t } from '#/core/text';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import type { DistrictPickerProps } from './districtPickerProps';

export const DistrictPicker = ({ orgOptions, districtData, setDistrict, ...dialog }: DistrictPickerProps) => (
  <ChoiceDialog
    {...dialog}
    label={t('district')}
    options={orgOptions}
    value={districtData?.value}
    onChange={(id) => setDistrict(orgOptions.find(({ value }) => value === id))}
  />
);
