/*
 * Offers the districts on a wheel, after an entry without a value. The chosen id is looked up
 * among the options; undefined matches none, so that first entry clears the district.
 */
import { t } from '#/core/text';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import type { DistrictPickerProps } from './districtPickerProps';

export const DistrictPicker = ({ orgOptions, districtData, setDistrict, isOpen, setIsOpen }: DistrictPickerProps) => (
  <WheelPanel
    isOpen={isOpen}
    onClose={() => setIsOpen(false)}
    label={t('district')}
    options={[{ value: undefined, label: '' }, ...orgOptions]}
    value={districtData?.value}
    onChange={(id) => setDistrict(orgOptions.find(({ value }) => value === id))}
  />
);
