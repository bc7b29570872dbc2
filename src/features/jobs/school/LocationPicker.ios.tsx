/*
 * Offers the schools on a wheel on iOS, after an empty option, so the first school is at index 1
 * and not 0.
 */
import { t } from '#/core/text';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import type { LocationPickerProps } from './InfoProfile';

export const LocationPicker = ({ locations, chosenId, onChoose, isOpen, onClose }: LocationPickerProps) => (
  <WheelPanel
    isOpen={isOpen}
    onClose={onClose}
    label={t('Select a school')}
    options={[{ value: '', label: '' }, ...locations.map(({ id, name }) => ({ value: id, label: name }))]}
    value={chosenId}
    onChange={onChoose}
  />
);
