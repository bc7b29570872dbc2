/*
 * Opens the picker of places or a time picker, which serves both ends of a position's hours. The
 * position comes from the provider around it, and type alone decides which value is read and set.
 */
import { t } from '#/core/text';
import { AbsenceTimePicker } from '#/ui/redesign/AbsenceTimePicker';
import { PlannedLocationPicker } from '../pickers/PlannedLocationPicker';
import { usePlannedTimeDispatch } from '../pickers/pickerDispatch';
import { midnight } from '../pickers/TimePicker';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import type { PositionsPagePicker } from './PositionsPagePicker';
import { positionEntryMolecule } from './positionEntryMolecule';

type Props = { type: Exclude<PositionsPagePicker['type'], 'none'>; onClose: () => void };

/** Sets the hours or the place of one position. */
export const PositionPicker = ({ type, onClose }: Props) => {
  const { startTime, endTime } = useLoadedAbsenceV2Selector(useMolecule(positionEntryMolecule));
  // Both setters are made whatever the type, and before the early return, since hooks have to run
  // in the same order on every render.
  const setStart = usePlannedTimeDispatch('start');
  const setEnd = usePlannedTimeDispatch('end');
  if (type === 'location') return <PlannedLocationPicker onClose={onClose} />;
  // A time that isn't set yet reaches the picker as midnight.
  const isStart = type === 'startTime';
  return (
    <AbsenceTimePicker
      title={isStart ? t('Start time') : t('End time')}
      value={(isStart ? startTime : endTime) ?? midnight}
      setValue={isStart ? setStart : setEnd}
      onClose={onClose}
    />
  );
};
