import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';

export type DialogAnswer = { type: 'set'; date: Date } | { type: 'dismissed' };

export type DateTimeDialogProps = {
  mode: 'date' | 'time';
  /** Where it opens. */
  value: Date;
  /** Days before it can't be chosen; a time dialog offers every time. */
  minimumDate?: Date;
  /** Called once: then take the dialog away. */
  onAnswer: (answer: DialogAnswer) => void;
};

/** The Android dialog for a day or a time of day, open for as long as it is drawn. */
export const DateTimeDialog = ({ mode, value, minimumDate, onAnswer }: DateTimeDialogProps) => {
  const open = useEffectEvent((answer: (answer: DialogAnswer) => void) =>
    DateTimePickerAndroid.open({
      mode,
      value,
      minimumDate: mode === 'date' ? minimumDate : undefined,
      onValueChange: (_event, date) => answer({ type: 'set', date }),
      onDismiss: () => answer({ type: 'dismissed' }),
    }),
  );
  const report = useEffectEvent(onAnswer);
  useEffect(() => {
    let isAwaited = true;
    open((answer) => {
      if (isAwaited) report(answer);
      isAwaited = false;
    });
    return () => {
      if (isAwaited) void DateTimePickerAndroid.dismiss(mode);
      isAwaited = false;
    };
  }, [mode]);
  return null;
};
