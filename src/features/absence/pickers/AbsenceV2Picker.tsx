/*
 * Turns the picker state of the form into the one modal that is open, or into nothing. The state
 * names the kind of picker and the day, and for some kinds also a position or an allocation. Day
 * and position reach the modal through providers, while the shared onClose is passed as a prop.
 */
import type { ReactNode } from 'react';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { OpenDateProvider } from '../screen/OpenDateProvider';
import { AbsenceV2PositionIdProvider } from '../screen/scopes';
import { DayPartPicker } from './DayPartPicker';
import { NeedsReplacementPicker } from './NeedsReplacementPicker';
import { PeriodPicker } from './PeriodPicker';
import { PlannedLocationPicker } from './PlannedLocationPicker';
import { PlannedTimePicker } from './PlannedTimePicker';
import { ReasonPicker } from './ReasonPicker';
import { TimePicker } from './TimePicker';
import { useOnMainPickerDone } from './useOnMainPickerDone';

interface Props {
  /** Opens the page of a day's reasons. A page without it stays where it is. */
  toReasonScreen?: (date: string) => void;
}

/** The picker that the form has open. Each page that can open one mounts this once. */
export function AbsenceV2Picker({ toReasonScreen }: Props) {
  const picker = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.picker);
  // Both hooks stand before the early return, because React needs the same hooks in each render,
  // also while the picker is closed.
  const onClose = useOnMainPickerDone(toReasonScreen);
  if (picker.type === 'closed') return null;

  const ofDay = (modal: ReactNode) => <OpenDateProvider date={picker.date}>{modal}</OpenDateProvider>;
  // Wraps in the day as well, so a modal for a position can read both the date and the position
  // id.
  const ofPosition = (positionId: string, modal: ReactNode) =>
    ofDay(<AbsenceV2PositionIdProvider positionId={positionId}>{modal}</AbsenceV2PositionIdProvider>);

  switch (picker.type) {
    case 'dayPart':
      return ofDay(<DayPartPicker onClose={onClose} />);
    case 'startTime':
      // Start and end use the same component in the same place. The different keys make React
      // mount a new one when the form goes from one to the other, so no state of the start is
      // carried into the end.
      return ofDay(<TimePicker key="start" type="start" onClose={onClose} />);
    case 'endTime':
      return ofDay(<TimePicker key="end" type="end" onClose={onClose} />);
    case 'startPeriod':
      return ofDay(<PeriodPicker key="start" type="start" onClose={onClose} />);
    case 'endPeriod':
      return ofDay(<PeriodPicker key="end" type="end" onClose={onClose} />);
    case 'reason':
      // A day can have several allocations, so the index tells which of them the reason is for.
      return ofDay(<ReasonPicker allocationIndex={picker.allocationIndex} onClose={onClose} />);
    case 'plannedHoursStartTime':
      return ofPosition(picker.positionId, <PlannedTimePicker key="start" type="start" onClose={onClose} />);
    case 'plannedHoursEndTime':
      return ofPosition(picker.positionId, <PlannedTimePicker key="end" type="end" onClose={onClose} />);
    case 'plannedHoursLocation':
      return ofPosition(picker.positionId, <PlannedLocationPicker onClose={onClose} />);
    case 'needsReplacement':
      return ofPosition(picker.positionId, <NeedsReplacementPicker onClose={onClose} />);
  }
}
