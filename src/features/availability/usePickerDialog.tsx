/*
 * Keeps track of which picker the phone's dialog is open for, and passes the dialog's answer to
 * addEventPickerOnChange together with the editor's current values and the setters for both. The
 * caller renders the returned dialog and opens it through openPicker; the values themselves stay
 * with the caller.
 */
import { useState } from 'react';
import { DateTimeDialog } from '#/ui/pickers/DateTimeDialog';
import { PICKER_TYPES, type PickersValues } from './availability';
import { addEventPickerOnChange, setMinimumDate } from './pickerRules';

interface Props<Values> {
  pickersValues: Values;
  pickersOnChange: (values: Values) => void;
  /** Where the dialog opens. */
  getStart: (mode: PICKER_TYPES) => Date;
}

/** The phone's dialog for a day or a time, which serves one row of an editor at a time. */
export function usePickerDialog<Values extends PickersValues>({
  pickersValues,
  pickersOnChange,
  getStart,
}: Props<Values>) {
  const [isShown, toggleDateTimePicker] = useState(false);
  const [dateTimePickerMode, setMode] = useState<PICKER_TYPES>(PICKER_TYPES.DATE_FROM);
  const openPicker = (mode: PICKER_TYPES) => {
    setMode(mode);
    toggleDateTimePicker(true);
  };
  const dialog = isShown && (
    <DateTimeDialog
      mode={dateTimePickerMode === PICKER_TYPES.TIME ? 'time' : 'date'}
      value={getStart(dateTimePickerMode)}
      minimumDate={setMinimumDate(dateTimePickerMode, pickersValues)}
      onAnswer={(event) =>
        addEventPickerOnChange({
          event,
          toggleDateTimePicker,
          pickersOnChange,
          pickersValues,
          dateTimePickerMode,
        })
      }
    />
  );
  // The mode stays in state after the dialog closes, so it is given out only while the dialog is
  // shown. Otherwise the row would go on counting as open.
  return { dialog, openPicker, openMode: isShown ? dateTimePickerMode : undefined };
}
