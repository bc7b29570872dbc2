/*
 * Holds the rules that tie the kind of an exception to its days and time: which rows show, which
 * day a dialog starts from and how a change to one field affects the others. The functions keep no
 * state; they take the current values and return or pass on new ones.
 */
import { isBefore } from 'date-fns';
import type { ViewStyle } from 'react-native';
import { UserAvailability } from '#/core/api/schema.generated';
import type { DialogAnswer } from '#/ui/pickers/DateTimeDialog';
import { needsTime, PICKER_TYPES, type PickersValues } from './availability';

// What both editors of the Android look go by.

const shown: ViewStyle = {};
const hidden: ViewStyle = { display: 'none' };

/**
 * Hidden rows stay mounted and only lose their layout. The last day shows for a whole-day absence
 * once a first day is set.
 */
export function sectionVisibilityStyles(
  { AVAILABILITY_TYPE: kind, DATE_FROM }: PickersValues,
  pickerType: PICKER_TYPES,
) {
  switch (pickerType) {
    case PICKER_TYPES.DATE_TO:
      return kind === UserAvailability.NotAvailable && DATE_FROM ? shown : hidden;
    case PICKER_TYPES.TIME:
      return needsTime(kind) ? shown : hidden;
    default:
      return shown;
  }
}

/** A last day that nobody saw meanwhile may lie before the first. */
export function changeKind(values: PickersValues, kind: UserAvailability): PickersValues {
  const { DATE_FROM, DATE_TO } = values;
  // With 12 May as first and 10 May as last day, the last becomes 12 May. If either is missing,
  // both stay as they are.
  const isTooEarly = DATE_FROM && DATE_TO && isBefore(DATE_TO, DATE_FROM);
  return { ...values, AVAILABILITY_TYPE: kind, DATE_TO: isTooEarly ? DATE_FROM : DATE_TO };
}

/** The first day that a dialog offers. */
export const setMinimumDate = (dateTimePickerMode: PICKER_TYPES, { DATE_FROM }: PickersValues) =>
  (dateTimePickerMode === PICKER_TYPES.DATE_TO && DATE_FROM) || new Date();

interface Picked<Values> {
  event: DialogAnswer;
  toggleDateTimePicker: (isShown: boolean) => void;
  pickersOnChange: (values: Values) => void;
  pickersValues: Values;
  dateTimePickerMode: PICKER_TYPES;
}

export function addEventPickerOnChange<Values extends PickersValues>({
  event,
  toggleDateTimePicker,
  pickersOnChange,
  pickersValues,
  dateTimePickerMode,
}: Picked<Values>) {
  // Comes before the check, so the dialog closes on a dismissal too.
  toggleDateTimePicker(false);
  if (event.type === 'dismissed') return;
  const { date } = event;
  switch (dateTimePickerMode) {
    case PICKER_TYPES.DATE_FROM: {
      const isWholeDay = pickersValues.AVAILABILITY_TYPE === UserAvailability.NotAvailable;
      // For a whole-day absence the last day follows the first, even if a later one was chosen.
      // For other kinds it stays, and may fall behind until the kind changes.
      return pickersOnChange({ ...pickersValues, DATE_FROM: date, ...(isWholeDay && { DATE_TO: date }) });
    }
    case PICKER_TYPES.DATE_TO:
    case PICKER_TYPES.TIME:
      return pickersOnChange({ ...pickersValues, [dateTimePickerMode]: date });
  }
}
