/*
 * Shows one end of a time span as a row and lets it be picked, on iOS with a wheel in a panel and
 * elsewhere with a dialog. The time itself belongs to the parent: it comes in as text, is turned
 * into a date for the pickers, and goes back as text through onChange. Only whether the picker is
 * open is kept here.
 */
import { format, set } from 'date-fns';
import { useState } from 'react';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { DateTimeDialog } from '#/ui/pickers/DateTimeDialog';
import { DateTimeWheel } from '#/ui/pickers/DateTimeWheel';
import { PanelWindow } from '#/ui/pickers/PanelWindow';
import { chosenText } from '../record/chosenText';
import { convertStringToDate, toTimeText } from '../record/times';
import type { TimeOfDay } from '../record/VacancyForm';

type Props = {
  type: 'START_TIME' | 'END_TIME';
  value: TimeOfDay | undefined;
  onChange: (value: string) => void;
  disabled: boolean;
};

/**
 * Stands in when the row is opened without a time: 8:30 for the start, 15:00 for the end.
 */
const usual = { START_TIME: { hours: 8, minutes: 30 }, END_TIME: { hours: 15, minutes: 0 } };

/** When an hourly day starts or ends. */
export const TimeRow = ({ type, value, onChange, disabled }: Props) => {
  const [isOpen, setIsOpen] = useState(false);
  const label = t(type === 'START_TIME' ? 'from' : 'to');
  const time = value ? convertStringToDate(value) : undefined;
  const open = () => {
    // The wheel can't stand at nothing. Android's dialog asks for a start from the present time on.
    if (!time && (isIos || type === 'END_TIME')) {
      // This reports a time before anything is picked, so an empty end becomes 15:00 on opening
      // and stays so even if the picker is closed untouched. An empty start on Android is not
      // filled in; its dialog begins at the current time and nothing is reported until it is set.
      onChange(toTimeText(set(new Date(), { ...usual[type], seconds: 0, milliseconds: 0 })));
    }
    setIsOpen(true);
  };
  return (
    <>
      <FormOption label={label} value={chosenText(time && format(time, 'h:mm a'))} onPress={open} disabled={disabled} />
      {isIos ? (
        <PanelWindow isOpen={isOpen} onClose={() => setIsOpen(false)}>
          <DateTimeWheel
            mode="time"
            label={label}
            value={time ?? new Date()}
            onChange={(next) => onChange(toTimeText(next))}
          />
        </PanelWindow>
      ) : (
        isOpen && (
          <DateTimeDialog
            mode="time"
            value={time ?? new Date()}
            onAnswer={(answer) => {
              // The dialog goes away on every answer, but only one of type "set" changes the time.
              setIsOpen(false);
              if (answer.type === 'set') onChange(toTimeText(answer.date));
            }}
          />
        )
      )}
    </>
  );
};
