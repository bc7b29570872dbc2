/*
 * Shows the iOS page for adding one exception to the weekly rules. The chosen values live in the
 * page's own state, and days are filled in from today until someone picks them. Tapping a row
 * opens a shared panel whose wheel writes straight into that state, and closing the panel with its
 * done button puts the last day right. The add button first looks for a reason to refuse and shows
 * it, and otherwise hands over to the save hook, which leaves the page on completion.
 */
import { isBefore, subDays } from 'date-fns';
import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { UserAvailability } from '#/core/api/schema.generated';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { leaveUnasked } from '#/core/session/unsavedWork';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { Button } from '#/ui/Button';
import { FormOption } from '#/ui/forms/FormOption';
import { formRow } from '#/ui/forms/formRow';
import { notify } from '#/ui/notify';
import { PageFrame } from '#/ui/page/PageFrame';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { DateTimeWheel } from '#/ui/pickers/DateTimeWheel';
import { ListWheel } from '#/ui/pickers/ListWheel';
import { PickerWrapper } from '#/ui/pickers/PickerWrapper';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { touchSlop } from '#/ui/theme/touchSlop';
import {
  formatOptionLabel,
  getTimePickerValueNow,
  NON_RECURRING_EVENT_OPTS,
  needsTime,
  PICKER_TYPES,
  type PickersValues,
} from '../availability';
import { formStyles } from '../formStyles';
import { usePickerPanel } from '../usePickerPanel';
import { useAddNonRecurringEvent } from './useAddNonRecurringEvent';

/** Adds an exception to the weekly rules. */
export const AddNonReccuringEvent = () => {
  const navigation = useTypedNavigation();
  const today = readDate(useToday());
  // Kept for the life of the page, as the check for unsaved changes below compares against this
  // very object.
  const [start] = useState(startValues);
  const [chosen, setChosen] = useState(start);
  // This compares identity, not contents: each change makes a new object, so choosing a value and
  // then going back to the old one still counts as a change.
  useAskToLeave(chosen !== start);
  // Days that nobody chose are today's, also when the form was open overnight.
  const pickersValues: Values = { DATE_FROM: today, DATE_TO: today, ...chosen };
  const panel = usePickerPanel<PICKER_TYPES>();
  const reason = useRef<TextInput>(null);
  const { onAddEvent, onAddLoading } = useAddNonRecurringEvent({
    pickersValues,
    // After saving, the chosen values still differ from the start object, so a plain goBack would
    // run into the question about unsaved changes.
    onCompleted: () => leaveUnasked(navigation.goBack),
  });

  // Merges into the chosen values only, not into those filled in with today. Otherwise the first
  // change would freeze both days, and they would no longer follow the date.
  const pickersOnChange = (changed: PickersValues) => setChosen((values) => ({ ...values, ...changed }));
  const { AVAILABILITY_TYPE, DATE_FROM, DATE_TO } = pickersValues;
  const isWholeDay = AVAILABILITY_TYPE === UserAvailability.NotAvailable;
  const onDone = () => {
    // Only confirming the first day moves the last one. With a last day of 10 May and a new first
    // day of 12 May, the last becomes 12 May; a last day of 15 May stays.
    if (panel.picker === PICKER_TYPES.DATE_FROM && DATE_TO < DATE_FROM) pickersOnChange({ DATE_TO: DATE_FROM });
    panel.close();
  };
  // The save hook checks only that values are present, so the dates must be judged here before it
  // is called.
  const onAdd = () => {
    const refusal = findRefusal(pickersValues);
    if (refusal) notify({ alertType: 'error', title: refusal });
    else onAddEvent();
  };
  const rowOf = (key: PICKER_TYPES) => ({
    value: formatOptionLabel(pickersValues, key),
    visible: isSectionVisible(pickersValues, key),
    onPress: () => {
      // The reason field gives up focus before the panel opens, and focusing it closes the panel,
      // so keyboard and panel don't compete for the bottom of the page.
      reason.current?.blur();
      panel.open(key);
    },
  });
  return (
    <View style={formStyles.page}>
      <PageFrame
        title={t('myAvailabiliy')}
        footer={
          <Button
            label={t('addNonRecurringEvent')}
            onPress={onAdd}
            disabled={onAddLoading}
            loading={onAddLoading}
            backgroundColor={colors.deepBlue}
            width="100%"
          />
        }
      >
        <Text style={formStyles.subtitle}>{t('addNonRecurringEvent')}</Text>
        <FormOption label={t('iAm')} {...rowOf(PICKER_TYPES.AVAILABILITY_TYPE)} visible />
        <FormOption label={t(isWholeDay ? 'fromDate' : 'date')} {...rowOf(PICKER_TYPES.DATE_FROM)} />
        <FormOption label={t('toDate')} {...rowOf(PICKER_TYPES.DATE_TO)} />
        <FormOption label={t('time')} {...rowOf(PICKER_TYPES.TIME)} />
        <View style={[formRow.row, styles.row]}>
          <Text style={styles.label}>{t('reason')}</Text>
          <TextInput
            ref={reason}
            accessibilityLabel={t('reason')}
            hitSlop={touchSlop(LINE)}
            onChangeText={(REASON) => pickersOnChange({ REASON })}
            onFocus={() => panel.isOpen && panel.close()}
            placeholder={t('Add reason')}
            placeholderTextColor={colors.grey2}
            style={styles.reason}
            value={pickersValues.REASON}
          />
        </View>
        {/* Rows that the panel covers can be scrolled out from under it. */}
        {panel.isOpen && <View style={styles.belowPanel} />}
      </PageFrame>
      <PickerWrapper popupRef={panel.popupRef} onDonePress={onDone}>
        <SelectedPicker pickerType={panel.picker} pickersValues={pickersValues} pickersOnChange={pickersOnChange} />
      </PickerWrapper>
    </View>
  );
};

/**
 * With the days filled in from today no field is missing, so the code below needs no checks for
 * undefined.
 */
type Values = Required<PickersValues>;

/**
 * Leaves out both days on purpose, and the type says so: a day set here would override today's
 * when the values are spread.
 */
const startValues = (): PickersValues & Omit<Values, 'DATE_FROM' | 'DATE_TO'> => ({
  TIME: getTimePickerValueNow(),
  AVAILABILITY_TYPE: UserAvailability.NotAvailable,
  REASON: '',
});

/**
 * The row for the kind falls under the default and would be hidden, which is why the form sets
 * visible again after spreading its props. The last day shows only for a whole-day absence.
 */
export function isSectionVisible({ AVAILABILITY_TYPE: kind, DATE_FROM }: PickersValues, key: string) {
  switch (key) {
    case PICKER_TYPES.DATE_FROM:
    case 'REASON':
      return Boolean(kind);
    case PICKER_TYPES.DATE_TO:
      return kind === UserAvailability.NotAvailable && Boolean(DATE_FROM);
    case PICKER_TYPES.TIME:
      return needsTime(kind);
    default:
      return false;
  }
}

function findRefusal({ AVAILABILITY_TYPE, DATE_FROM, DATE_TO }: Values) {
  // The limit is exactly one day back, with the time of day kept. At 15:00 on 10 May it is 15:00
  // on 9 May, so midnight at the start of 10 May passes and midnight at the start of 9 May is
  // refused.
  if (isBefore(DATE_FROM, subDays(new Date(), 1))) return t("You can't add non-recurring event in the past");
  const isWholeDay = AVAILABILITY_TYPE === UserAvailability.NotAvailable;
  // The order of the days matters only for a whole-day absence. For the other kinds the last day
  // is hidden and isn't sent, so a leftover one mustn't block adding.
  return isWholeDay && isBefore(DATE_TO, DATE_FROM) ? t('End time cannot be before start time') : undefined;
}

interface SelectedPickerProps {
  pickerType?: PICKER_TYPES;
  pickersValues: Values;
  pickersOnChange: (changed: PickersValues) => void;
}

/**
 * The picker's key doubles as the name of the field it edits, so one wheel serves both days and
 * the time.
 */
const SelectedPicker = ({ pickerType, pickersValues, pickersOnChange }: SelectedPickerProps) => {
  switch (pickerType) {
    case undefined:
      return null;
    case PICKER_TYPES.AVAILABILITY_TYPE:
      return (
        <ListWheel
          label={t('iAm')}
          options={KINDS}
          value={pickersValues.AVAILABILITY_TYPE}
          onChange={(AVAILABILITY_TYPE) => pickersOnChange({ AVAILABILITY_TYPE })}
        />
      );
    // The key makes React mount a new wheel when another field is picked, so no state of the
    // previous wheel carries over.
    default:
      return (
        <DateTimeWheel
          key={pickerType}
          label={t(wheelLabels[pickerType])}
          mode={pickerType === PICKER_TYPES.TIME ? 'time' : 'date'}
          value={pickersValues[pickerType]}
          onChange={(value) => pickersOnChange({ [pickerType]: value })}
        />
      );
  }
};

/**
 * The keys must match the picker types that reach the date and time wheel.
 */
const wheelLabels = { DATE_FROM: 'fromDate', DATE_TO: 'toDate', TIME: 'time' };

/**
 * Renames the shared options' fields to those that the wheel takes, once at load, so that the list
 * stays the same object between renders.
 */
const KINDS: { value: UserAvailability; label: string }[] = NON_RECURRING_EVENT_OPTS.map(({ id, name }) => ({
  value: id,
  label: name,
}));

/**
 * Shared by the label's line height and the reason field's touch area, so the two stay in step.
 */
const LINE = getResponsiveValue(22);

/**
 * The reason field takes the width that its label leaves. The spacer below adds room to scroll
 * while the panel is open.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_IOS, gap: SIDE_PADDING_IOS },
  label: { fontSize: getResponsiveValue(17), lineHeight: LINE, fontWeight: '600', color: colors.black },
  reason: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    textAlign: 'right',
    fontSize: getResponsiveValue(17),
    color: colors.black,
  },
  belowPanel: { height: getResponsiveValue(300) },
});
