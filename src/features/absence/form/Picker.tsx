import { CalendarPicker } from '../calendar/CalendarPicker';
import { ConfirmDelete } from './ConfirmDelete';
import { ConfirmSave } from './ConfirmSave';

/** Which of the form's own dialogs is open. The pickers of a day's details belong to the machine. */
export type AbsenceFormPickerState = 'closed' | 'calendar' | 'confirmDelete' | 'confirmSave';
export type SetPickerState = (state: AbsenceFormPickerState) => void;

export function Picker({ data, onClose }: { data: AbsenceFormPickerState; onClose: () => void }) {
  switch (data) {
    case 'closed':
      return null;
    case 'calendar':
      return <CalendarPicker isOpen onClose={onClose} />;
    case 'confirmDelete':
      return <ConfirmDelete onClose={onClose} />;
    case 'confirmSave':
      return <ConfirmSave onClose={onClose} />;
  }
}
