/*
 * Offers the schools in a dialog on Android; `onClose` serves as the dialog's setter and ignores
 * whatever value it is called with.
 */
import { t } from '#/core/text';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import type { LocationPickerProps } from './InfoProfile';

export const LocationPicker = ({ locations, chosenId, onChoose, isOpen, onClose }: LocationPickerProps) => (
  <ChoiceDialog
    label={t('Select a school')}
    isOpen={isOpen}
    setIsOpen={onClose}
    options={locations.map(({ id, name }) => ({ value: id, label: name }))}
    value={chosenId}
    onChange={onChoose}
  />
);
