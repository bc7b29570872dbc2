/*
 * Draws one position as a switch and, where its hours have to be given by hand, the rows for them
 * and for the place. Its data and its actions both find the position through the provider around
 * it. The switch dispatches to the store, while a tap on a row only tells the page which picker to
 * open.
 */
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import { AbsencePlannedHoursAction, AbsenceV2DaysAction } from '../machine';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2PositionIdMolecule, useMolecule } from '../screen/scopes';
import { useDaysDispatch } from '../screen/useDaysDispatch';
import { PositionsPagePicker } from './PositionsPagePicker';
import { positionEntryMolecule } from './positionEntryMolecule';
import { timeOrSelect } from './rowTexts';

type Props = { setPicker: (picker: PositionsPagePicker) => void };

function useEntryActions({ setPicker }: Props) {
  const positionId = useMolecule(absenceV2PositionIdMolecule);
  const dispatch = useDaysDispatch();
  return {
    // The action is built for a date that useDaysDispatch supplies, so the entry needn't know
    // which day it is changing.
    toggleEntry: () =>
      dispatch((date) =>
        AbsenceV2DaysAction.plannedHoursAction({
          action: AbsencePlannedHoursAction.togglePosition({ positionId }),
          date,
        }),
      ),
    // The kind is also the name of the variant's constructor: openPicker('endTime') hands the page
    // { type: 'endTime', positionId }.
    openPicker: (kind: 'startTime' | 'endTime' | 'location') => setPicker(PositionsPagePicker[kind]({ positionId })),
  };
}

/** One position of a day. */
export const PositionEntry = ({ setPicker }: Props) => {
  const entry = useLoadedAbsenceV2Selector(useMolecule(positionEntryMolecule));
  const { toggleEntry, openPicker } = useEntryActions({ setPicker });
  // Without canEdit the switch and the rows are disabled but still show their values.
  const { title, isScheduled, isActive, canEdit } = entry;
  // A scheduled position gets no rows, and its switch can't be turned. Any other loses its rows as
  // soon as it is switched off.
  const hasHours = isActive && !isScheduled;
  return (
    <>
      <AbsenceFormSwitch
        label={title}
        value={isActive}
        onChange={toggleEntry}
        header={hasHours}
        disabled={isScheduled || !canEdit}
        errorMsg={entry.error}
      />
      {hasHours && (
        <>
          <AbsenceFormOption
            subItem
            label={t('From')}
            value={timeOrSelect(entry.startTime)}
            disabled={!canEdit}
            onPress={() => openPicker('startTime')}
          />
          <AbsenceFormOption
            subItem
            label={t('To')}
            value={timeOrSelect(entry.endTime)}
            disabled={!canEdit}
            onPress={() => openPicker('endTime')}
          />
          <AbsenceFormOption
            subItem
            label={t('Location')}
            value={entry.location ?? t('Select...')}
            disabled={!canEdit}
            onPress={() => openPicker('location')}
          />
        </>
      )}
    </>
  );
};
