/*
 * Draws the form's date row: the chosen days as short intervals, and below them an error message
 * that concerns the shared days. Both texts come from selectors over the loaded absence.
 */
import { t } from '#/core/text';
import { getContiguousDateIntervals, getIntervalDisplayText } from '#/core/time/intervals';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { messageUnderRow } from '../day/rowTexts';
import { dateStr } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { getOtherDaysMessage } from './getOtherDaysMessage';
import type { SetPickerState } from './Picker';

const { dates, dayErrors, sharedDates } = absenceV2SelectorsMolecule;

/** "January 8-10,15, 2024" */
const selectDateText = createSelector([dates], (days) =>
  getIntervalDisplayText(getContiguousDateIntervals(days.map(dateStr.parse))),
);

/** Days with details of their own say it themselves. */
const selectMessage = createSelector([sharedDates, dayErrors], getOtherDaysMessage);

/**
 * "Select..." stands in when the selector yields no text for the days. Pressing changes nothing in
 * the absence itself; it sets the picker state, and the form then opens the calendar.
 */
export const CalendarOption = ({ setPickerState }: { setPickerState: SetPickerState }) => (
  <AbsenceFormOption
    label={t('Date')}
    value={useLoadedAbsenceV2Selector(selectDateText) ?? t('Select...')}
    error={messageUnderRow(useLoadedAbsenceV2Selector(selectMessage))}
    onPress={() => setPickerState('calendar')}
  />
);
