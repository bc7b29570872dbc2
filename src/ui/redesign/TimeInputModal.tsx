/*
 * Asks for a time of day or a duration in a bottom sheet with an hour and a minute field. The
 * outer component decides when an entry begins anew and remounts the inner one through its key;
 * the inner one holds the typed text as its state. Keystrokes are filtered by `isTimePart`, and
 * `readTimeInput` turns the text into minutes on each render. Until both fields are filled that
 * gives undefined, which keeps "Done" disabled. "Done" then hands over the minutes, rounded and as
 * typed, before it calls `onClose`.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { AmPmSelect } from './AmPmSelect';
import { HeaderValue } from './HeaderValue';
import { NumberField } from './NumberField';
import { findNearerHalf, isTimePart, readTimeInput, type SpanInputTime } from './timeInput';
import { UniversalBottomModal } from './UniversalBottomModal';

type Props = {
  /** Without a title the sheet stays closed. */
  header?: string;
  /** Called by "Done": the time to keep, and as it was typed. */
  setTime: (kept: number, typed: number) => void;
  /** Runs whenever the sheet closes, and may run twice. */
  onClose: () => void;
  /** Where it starts. */
  defaultTime?: SpanInputTime;
  /** Stands in the empty fields. */
  placeholderTime?: SpanInputTime;
  /** How far a time lies from what it belongs to. Until somebody chooses, the nearer half of the day is taken. */
  distance?: (minutes: number) => number;
  /** Rounds what was typed as the district wants it. */
  snap?: (minutes: number) => number;
  /**
   * Hides the choice of AM or PM and reads the hours as a plain count, so 12:05 gives 725 minutes.
   */
  isDuration: boolean;
};

/** Each opening begins anew, and so do another title and another time to start from. */
export const TimeInputModal = (props: Props) => {
  const { header, defaultTime, placeholderTime } = props;
  const tod = defaultTime?.tod ?? placeholderTime?.tod;
  // Compares by content, for example "Start,8,30,AM", so a parent may pass a new but equal
  // `defaultTime` object on each render without wiping what was typed. Of the placeholder only the
  // half of the day counts, and only where the default has none.
  const start = header ? [header, defaultTime?.hours, defaultTime?.minutes, tod].join() : undefined;
  // The state is set during render, so React starts over before it draws the children with an old
  // key. The next pass finds both starts equal, which ends the loop. Closing changes `start` but
  // not `opening`; that way the same title and time still count as a new opening later.
  const [last, setLast] = useState({ start, opening: 0 });
  // A sheet that closes stays as it is until it has gone.
  if (start !== last.start) setLast({ start, opening: last.opening + (start ? 1 : 0) });
  return <InternalModal key={last.opening} {...props} />;
};

type Part = 'hours' | 'minutes';

/**
 * Reads its starting values from the props only when it mounts. Later changes reach the fields
 * through a new key from `TimeInputModal`.
 */
const InternalModal = (props: Props) => {
  const { header, setTime, onClose, defaultTime, placeholderTime, distance, snap, isDuration } = props;
  // `tod` is filled even for a duration, because `readTimeInput` returns undefined without it.
  const [typed, setTyped] = useState<SpanInputTime>({
    ...defaultTime,
    tod: defaultTime?.tod ?? placeholderTime?.tod ?? 'AM',
  });
  // A given default counts as chosen, so typing does not move it to the other half of the day.
  const [isHalfChosen, setIsHalfChosen] = useState(defaultTime !== undefined);
  // Kept from the mount, since `header` is already undefined while the sheet slides away.
  const [title] = useState(header);
  const [focused, setFocused] = useState<Part>();
  const hoursField = useRef<TextInput>(null);
  const value = readTimeInput(typed, isDuration);

  // Typing the first digit of the hour turns this false and cancels a focus still waiting.
  // Emptying the hour field starts the wait again. A default with an hour opens without the
  // keyboard.
  const hasNoHours = Boolean(header) && !typed.hours;
  useEffect(() => {
    if (!hasNoHours) return;
    const timer = setTimeout(() => hoursField.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [hasNoHours]);

  const field = (part: Part, limit: number) => ({
    isFocused: focused === part,
    maxLength: 2,
    // The other field may have reported its focus before this blur arrives. Clearing without the
    // comparison would then take away the new field's highlight.
    onBlur: () => setFocused((current) => (current === part ? undefined : current)),
    onChangeText: (text: string) => {
      // Refused text leaves the state alone, and the field is drawn from the state: after "2", a
      // typed "25" goes back to "2" because the hours end below 24.
      if (!isTimePart(text, limit)) return;
      setTyped((before) => {
        const next = { ...before, [part]: text };
        // The half is worked out from the new text, not from the text before the keystroke. Empty
        // minutes count as 0 there, so the hour alone can already switch it.
        return distance && !isHalfChosen ? { ...next, tod: findNearerHalf(next, distance) } : next;
      });
    },
    onFocus: () => setFocused(part),
    value: typed[part] ?? '',
  });
  const hourLabel = t(isDuration ? 'Hours' : 'Hour');
  const minuteLabel = t(isDuration ? 'Minutes' : 'Minute');

  return (
    <UniversalBottomModal
      testID="span_input_modal"
      isVisible={Boolean(header)}
      closeModal={onClose}
      headerLeft={HeaderValue.exit()}
      headerMiddle={HeaderValue.title(title ?? '')}
      headerRight={HeaderValue.done({
        disabled: value === undefined,
        onDone: () => {
          if (value === undefined) return;
          // If `snap` turns 487 into 480, the parent gets 480 and 487. Without `snap` it gets the
          // same number twice.
          setTime(snap?.(value) ?? value, value);
          onClose();
        },
      })}
    >
      {() => (
        <>
          <View style={styles.row}>
            <View style={styles.part}>
              <NumberField
                ref={hoursField}
                label={hourLabel}
                placeholder={placeholderTime?.hours ?? '0'}
                {...field('hours', 24)}
              />
              <Text style={styles.label}>{hourLabel}</Text>
            </View>
            <Text style={styles.colon}>:</Text>
            <View style={styles.part}>
              <NumberField
                label={minuteLabel}
                placeholder={placeholderTime?.minutes ?? '00'}
                {...field('minutes', 60)}
              />
              <Text style={styles.label}>{minuteLabel}</Text>
            </View>
            {!isDuration && (
              <AmPmSelect
                isPm={typed.tod === 'PM'}
                setIsPm={(isPm) => {
                  // From here on typing leaves the half as it is, even if the other one lies
                  // nearer.
                  setIsHalfChosen(true);
                  setTyped((before) => ({ ...before, tod: isPm ? 'PM' : 'AM' }));
                }}
              />
            )}
          </View>
          <Text style={styles.note}>
            {t('Time entries may automatically adjust based on any rules your district has applied.')}
          </Text>
        </>
      )}
    </UniversalBottomModal>
  );
};

/** The keyboard comes once the sheet has risen. */
const FOCUS_DELAY_MS = 400;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', marginTop: 20 },
  part: { flexShrink: 1, alignItems: 'center' },
  label: { marginTop: 4, fontSize: getResponsiveValue(13), color: colorsV2.deepBlue60 },
  colon: { marginHorizontal: 6, marginTop: 20, fontSize: 32, color: colorsV2.deepBlue100 },
  note: {
    marginVertical: 20,
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    textAlign: 'center',
    color: colorsV2.deepBlue60,
  },
});
