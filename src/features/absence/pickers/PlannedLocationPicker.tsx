/*
 * Shows the locations of one position and stores the chosen one in that position's planned hours
 * for the day. The position comes from the surrounding scope, and usePlannedHoursDispatch reads
 * the same scope, so the entry shown and the entry changed belong together.
 */
import { t } from '#/core/text';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import { AbsencePlannedHoursEntryAction } from '../machine';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2PositionIdMolecule, useMolecule } from '../screen/scopes';
import { usePlannedHoursDispatch } from './pickerDispatch';

export function PlannedLocationPicker({ onClose }: { onClose: () => void }) {
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  const day = useMolecule(absenceV2SharedDateSelectors);
  const position = useLoadedAbsenceV2Selector(day.effectivePositionLookup)[positionId];
  // There may be no entry for this position yet, which leaves the id undefined.
  const chosenId = useLoadedAbsenceV2Selector(day.plannedHours).entries[positionId]?.locationId;
  const dispatch = usePlannedHoursDispatch();
  const options = (position?.locations ?? []).flatMap((location) =>
    location ? { id: location.id, title: location.name } : [],
  );
  // Without a stored location, or with one that is not among the options, the first is marked.
  // That is display alone: nothing is dispatched until a row is selected.
  const chosen = options.find(({ id }) => id === chosenId) ?? options[0];
  return (
    <OptionPickerModal
      modalVisible
      label={t('Location')}
      afterModalHide={onClose}
      options={options}
      selectedId={chosen?.id}
      onSelect={({ id }) => dispatch(AbsencePlannedHoursEntryAction.setLocationId(id))}
    />
  );
}
