/*
 * Edits a time of day in a sheet, by hour, minute and half of the day. The state holds a draft: an
 * edit takes its twelve-hour view, replaces one part and converts the whole back, and the fields
 * are drawn from the result. "Done" hands the draft to `setValue`, and the other ways to close
 * drop it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { AmPmSelect } from './AmPmSelect';
import { HeaderValue } from './HeaderValue';
import { IntInput } from './IntInput';
import { fromTwelveHourView, type TimeOfDay, type TwelveHourView, toTwelveHourView } from './twelveHourView';
import { UniversalBottomModal } from './UniversalBottomModal';

type Props = {
  /** Where the picker starts. Later changes are not taken up. */
  value: TimeOfDay;
  /** Called by "Done" alone. */
  setValue: (value: TimeOfDay) => void;
  title: string;
  /** Runs when the sheet has gone, whatever closed it. */
  onClose: () => void;
};

type Field = 'hours' | 'minutes';

export const AbsenceTimePicker = ({ value, setValue, title, onClose }: Props) => {
  const [time, setTime] = useState(value);
  // One name instead of a flag for each field, so two can't be focused at once.
  const [focused, setFocused] = useState<Field>();
  const view = toTwelveHourView(time);
  // The draft is replaced only here, so an untouched one is still the very object that came in as
  // `value`.
  const change = (part: Partial<TwelveHourView>) => setTime(fromTwelveHourView({ ...view, ...part }));

  const field = (name: Field) => ({
    value: view[name],
    handleChange: (number: number) => change({ [name]: number }),
    isFocused: focused === name,
    // The field left may report after the one entered.
    setIsFocused: (isFocused: boolean) =>
      setFocused((current) => {
        // If the minutes report focus before the hours report their blur, the blur finds `minutes`
        // stored and leaves it.
        if (isFocused) return name;
        return current === name ? undefined : current;
      }),
  });

  return (
    <UniversalBottomModal
      isVisible
      closeModal={onClose}
      headerLeft={HeaderValue.exit()}
      headerMiddle={HeaderValue.title(title)}
      headerRight={HeaderValue.done({ onDone: () => setValue(time) })}
    >
      {() => (
        <View style={styles.row}>
          <IntInput label={t('Hour')} {...field('hours')} padDigits={1} maxDigits={2} min={1} max={12} />
          <IntInput label={t('Minute')} {...field('minutes')} padDigits={2} maxDigits={2} min={0} max={59} />
          <AmPmSelect isPm={view.isPm} setIsPm={(isPm) => change({ isPm })} />
        </View>
      )}
    </UniversalBottomModal>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', marginVertical: 20 },
});
