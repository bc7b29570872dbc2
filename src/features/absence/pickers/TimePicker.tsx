/*
 * Picks the start or end time of an absence that is counted by the hour. The title and the
 * midnight fallback are exported because PlannedTimePicker uses them too.
 */
import { t } from '#/core/text';
import { AbsenceTimePicker } from '#/ui/redesign/AbsenceTimePicker';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { type End, useTimeDispatch } from './pickerDispatch';

export const getTimeTitle = (type: End) => (type === 'start' ? t('Start Time') : t('End Time'));
export const midnight = { minutesFromMidnight: 0 };

export function TimePicker({ type, onClose }: { type: End; onClose: () => void }) {
  const times = useLoadedAbsenceV2Selector(useMolecule(absenceV2SharedDateSelectors).times);
  const dispatch = useTimeDispatch(type);
  // Just the hourly kind is read for times of its own; for any other kind, or an end not set yet,
  // the picker is given midnight.
  const chosen = times.type === 'hourly' ? times[type === 'start' ? 'startTime' : 'endTime'] : undefined;
  return (
    <AbsenceTimePicker title={getTimeTitle(type)} value={chosen ?? midnight} setValue={dispatch} onClose={onClose} />
  );
}
