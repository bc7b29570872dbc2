/*
 * Shows the Android form for one exception to the weekly rules, inside an editor that adds it. The
 * parent owns the draft, and until something is changed the form falls back on start values made
 * at mount. The values derived from these feed the rows, the picker dialog, the check behind the
 * submit button and the save hook. Changes from the kind picker, the dialog and the reason field
 * come back through one setter into the draft, which is cleared once the event is added.
 */
import { max } from 'date-fns';
import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { UserAvailability } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { Picker } from '#/ui/pickers/Picker';
import { PickerRow } from '#/ui/pickers/PickerRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import {
  formatOptionLabel,
  getTimePickerValue,
  getTimePickerValueNow,
  NON_RECURRING_EVENT_OPTS,
  PICKER_TYPES,
  type PickersValues,
} from '../availability';
import { Editor } from '../EditorModal';
import { changeKind, sectionVisibilityStyles, setMinimumDate } from '../pickerRules';
import { usePickerDialog } from '../usePickerDialog';
import { useAddNonRecurringEvent } from './useAddNonRecurringEvent';

interface Props {
  /** What was chosen and typed, also while the dialog is closed. */
  draft?: PickersValues;
  setDraft: Dispatch<SetStateAction<PickersValues | undefined>>;
  toggleAddEventModal: (isOpen: boolean) => void;
}

/** Adds an exception to the weekly rules. */
export const AddNonRecurringEvent = ({ draft, setDraft, toggleAddEventModal }: Props) => {
  const today = readDate(useToday());
  // Passing the function itself makes it run at mount only, so the fallback stays the same object
  // over later renders.
  const [start] = useState(startValues);
  // The raised days are worked out on each render and aren't written back by themselves. With a
  // draft for 8 to 9 May opened on 10 May, both days become 10 May.
  const pickersValues = raiseDays(draft ?? start, today);
  // An undefined draft makes the default parameter step in, so the first change builds on the
  // start values instead of on nothing.
  const pickersOnChange: Dispatch<SetStateAction<PickersValues>> = (next) =>
    setDraft((last = start) => (typeof next === 'function' ? next(last) : next));
  // A draft that already holds a reason opens with its field showing. Folding the field away later
  // keeps the text, which is still sent.
  const [isReasonOpen, setIsReasonOpen] = useState(Boolean(draft?.REASON));
  const { onAddEvent, onAddLoading } = useAddNonRecurringEvent({
    pickersValues,
    onCompleted() {
      setDraft(undefined);
      toggleAddEventModal(false);
    },
  });
  const { dialog, openPicker, openMode } = usePickerDialog({
    pickersValues,
    pickersOnChange,
    // For the last day this gives the first day if that lies ahead: with 12 May chosen on 10 May
    // it gives 12 May. For the first day it gives the present moment.
    getStart: (mode) =>
      mode === PICKER_TYPES.TIME ? getTimePickerValueNow() : max([new Date(), setMinimumDate(mode, pickersValues)]),
  });
  const isWholeDay = pickersValues.AVAILABILITY_TYPE === UserAvailability.NotAvailable;
  const dialogRow = (key: PICKER_TYPES, title: string) => (
    <View style={sectionVisibilityStyles(pickersValues, key)}>
      <PickerRow
        title={t(title)}
        value={formatOptionLabel(pickersValues, key)}
        isOpen={openMode === key}
        onPress={() => openPicker(key)}
      />
    </View>
  );
  return (
    <Editor
      title={t('addNonRecurringEvent')}
      submitLabel={t('add')}
      onSubmit={onAddEvent}
      isComplete={isAddEventSubmitEnabled(pickersValues)}
      isSaving={onAddLoading}
    >
      <Picker
        title={t('iAm')}
        value={pickersValues.AVAILABILITY_TYPE}
        options={NON_RECURRING_EVENT_OPTS}
        onValueChange={(kind) => pickersOnChange(changeKind(pickersValues, kind))}
      />
      {dialogRow(PICKER_TYPES.DATE_FROM, isWholeDay ? 'fromDate' : 'date')}
      {dialogRow(PICKER_TYPES.DATE_TO, 'toDate')}
      {dialogRow(PICKER_TYPES.TIME, 'time')}
      <PickerRow
        title={t('reason')}
        value={t('enterReason')}
        isOpen={isReasonOpen}
        onPress={() => setIsReasonOpen(!isReasonOpen)}
      />
      {isReasonOpen && (
        <TextInput
          autoFocus
          accessibilityLabel={t('reason')}
          onChangeText={(REASON) => pickersOnChange((values) => ({ ...values, REASON }))}
          placeholder={t('typeYourReason')}
          placeholderTextColor={colors.grey1}
          style={styles.reason}
          value={pickersValues.REASON}
        />
      )}
      {dialog}
    </Editor>
  );
};

/**
 * The kind is preset, so the form is complete from the start. The time is built from 12 * 3600 =
 * 43,200 seconds, and counts only once a kind that needs it is chosen.
 */
function startValues(): PickersValues {
  const now = new Date();
  return {
    DATE_FROM: now,
    DATE_TO: now,
    TIME: getTimePickerValue(12 * 3600),
    AVAILABILITY_TYPE: UserAvailability.NotAvailable,
    REASON: '',
  };
}

/** What was begun on another day may be for one that is over by now, and that nobody could choose. */
const raiseDays = ({ DATE_FROM, DATE_TO, ...chosen }: PickersValues, today: Date): PickersValues => ({
  ...chosen,
  DATE_FROM: DATE_FROM && max([DATE_FROM, today]),
  DATE_TO: DATE_TO && max([DATE_TO, today]),
});

/**
 * A whole-day absence needs both days, the other two kinds a day and a time. Without a kind the
 * answer is false.
 */
export function isAddEventSubmitEnabled({ AVAILABILITY_TYPE, DATE_FROM, DATE_TO, TIME }: PickersValues) {
  switch (AVAILABILITY_TYPE) {
    case UserAvailability.NotAvailable:
      return Boolean(DATE_FROM && DATE_TO);
    case UserAvailability.Before:
    case UserAvailability.After:
      return Boolean(DATE_FROM && TIME);
    default:
      return false;
  }
}

const styles = StyleSheet.create({
  reason: {
    minHeight: getResponsiveValue(48),
    marginHorizontal: SIDE_PADDING_ANDROID,
    paddingHorizontal: 0,
    fontSize: getResponsiveValue(16),
    color: colors.black,
    borderBottomWidth: 1,
    borderColor: colors.mischka,
  },
});
