import { t } from '#/core/text';
import { getContiguousDateIntervals, getIntervalDisplayText } from '#/core/time/intervals';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { dateStr } from '../engine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import type { SetPickerState } from './Picker';

/** "January 8-10,15, 2024" */
const selectDateText = createSelector([absenceV2SelectorsMolecule.dates], (dates) =>
  getIntervalDisplayText(getContiguousDateIntervals(dates.map(dateStr.parse))),
);

export const CalendarOption = ({ setPickerState }: { setPickerState: SetPickerState }) => (
  <AbsenceFormOption
    label={t('Date')}
    value={useLoadedAbsenceV2Selector(selectDateText) ?? t('Select...')}
    onPress={() => setPickerState('calendar')}
  />
);
