/*
 * Shows the periods at which an absence can start or end, depending on type. The same component
 * serves both ends: type picks the label, the marked row, the time shown in each title and the
 * action that usePeriodDispatch sends. The period already chosen for the other end limits the
 * list.
 */
import { t } from '#/core/text';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import type { AbsenceFormTimes, ParsedSchedulePeriod } from '../machine';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { type End, usePeriodDispatch } from './pickerDispatch';

export function PeriodPicker({ type, onClose }: { type: End; onClose: () => void }) {
  const day = useMolecule(absenceV2SharedDateSelectors);
  const periods = useLoadedAbsenceV2Selector(day.allPositionPeriods);
  const times = useLoadedAbsenceV2Selector(day.times);
  const dispatch = usePeriodDispatch(type);
  const { startPeriod, endPeriod } = getChosenPeriods(times);
  return (
    <OptionPickerModal
      modalVisible
      label={type === 'start' ? t('From start of') : t('To end of')}
      afterModalHide={onClose}
      options={getPeriodOptions(type, periods, times)}
      selectedId={type === 'start' ? startPeriod : endPeriod}
      onSelect={({ id }) => dispatch(id)}
    />
  );
}

const getChosenPeriods = (times: AbsenceFormTimes): { startPeriod?: string; endPeriod?: string } =>
  times.type === 'periodByPeriod' ? times : {};

/** An absence can't end before it starts. */
export function getPeriodOptions(type: End, periods: readonly ParsedSchedulePeriod[], times: AbsenceFormTimes) {
  // Other kinds of times hold no periods, so both are undefined then and the full list is offered.
  const { startPeriod, endPeriod } = getChosenPeriods(times);
  const indexOf = (periodId: string) => periods.findIndex(({ id }) => id === periodId);
  // Just the opposite end sets a limit; the end being picked may move freely. With P1 to P4 and P3
  // as the start, the end picker gets first = 2 and last = 3, which leaves P3 and P4.
  const first = type === 'end' && startPeriod ? indexOf(startPeriod) : 0;
  const last = type === 'start' && endPeriod ? indexOf(endPeriod) : periods.length - 1;
  // An unknown start gives first = -1, which slice would count from the back and so offer the last
  // period; hence the empty list. An unknown end gives last = -1, and slice(0, 0) is empty by
  // itself. The + 1 keeps the limiting period, so an absence may start and end in the same one.
  return (first < 0 ? [] : periods.slice(first, last + 1)).map(({ id, name, startTime, endTime }) => {
    const periodTime = minutesFromMidnightToFormatString(type === 'start' ? startTime : endTime);
    return { id, title: name ? t('{{periodName}} - {{periodTime}}', { periodName: name, periodTime }) : periodTime };
  });
}
