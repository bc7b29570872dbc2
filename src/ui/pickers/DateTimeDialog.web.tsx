/*
 * Shows the dialog on the web as a modal window, with a month calendar for a day or a wheel for a
 * time. What is chosen stays in `date` until OK hands it to `onAnswer`; Cancel and the window's
 * own dismissal answer 'dismissed'. The window is always `visible`, so it goes only when the
 * parent stops drawing it.
 */
import { format } from 'date-fns';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readDate, toISODateString } from '#/core/time/dates';
import { Button } from '../Button';
import { MonthCalendar } from '../calendar/MonthCalendar';
import { ModalWindow } from '../modals/ModalWindow';
import { colors } from '../theme/colors';
import type { DateTimeDialogProps } from './DateTimeDialog';
import { DateTimeWheel } from './DateTimeWheel';

export const DateTimeDialog = ({ mode, value, minimumDate, onAnswer }: DateTimeDialogProps) => {
  // `value` counts only when the dialog is first drawn. A day picked later keeps the time held
  // here: with 14:30 held, pressing 2027-06-11 reads `2027-06-11T14:30`, without the seconds.
  const [date, setDate] = useState(value);
  const dismiss = () => onAnswer({ type: 'dismissed' });
  return (
    <ModalWindow label={mode === 'date' ? 'Date' : 'Time'} visible onDismiss={dismiss}>
      <View style={styles.dialog}>
        {mode === 'date' ? (
          <MonthCalendar
            month={toISODateString(value)}
            marks={{ [toISODateString(date)]: { selected: true } }}
            minDate={minimumDate && toISODateString(minimumDate)}
            onDayPress={({ dateString }) => setDate(readDate(`${dateString}T${format(date, 'HH:mm')}`))}
          />
        ) : (
          <DateTimeWheel label="Time" mode="time" value={date} onChange={setDate} />
        )}
        <View style={styles.buttons}>
          <Button look="android" label="Cancel" width={100} backgroundColor={colors.red} onPress={dismiss} />
          <Button
            look="android"
            label="OK"
            width={100}
            backgroundColor={colors.deepBlue}
            onPress={() => onAnswer({ type: 'set', date })}
          />
        </View>
      </View>
    </ModalWindow>
  );
};

const styles = StyleSheet.create({
  dialog: { padding: 16, borderRadius: 4, backgroundColor: colors.white },
  buttons: { marginTop: 16, flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
});
