/*
 * Shows the answer of one position: an option that opens the picker while nothing is specified,
 * otherwise a switch with the finer choices below it. The position comes from the scope, for what
 * is read as well as for what is sent. A change is dispatched and shows once the selector returns
 * the new entry.
 */
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import { AbsenceNeedsReplacementEntryAction } from '../machine';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { needsReplacementMolecule } from './needsReplacementMolecule';
import { useNeedsReplacementActions } from './useNeedsReplacementActions';

/** Whether one position needs a substitute, and for how much of the absence. */
export const PositionEntry = ({ toPeriodScreen }: { toPeriodScreen: () => void }) => {
  const { title, entry, canEdit, showEntireAbsence, periodValue } = useLoadedAbsenceV2Selector(
    useMolecule(needsReplacementMolecule),
  );
  const { openPicker, dispatch } = useNeedsReplacementActions();
  // A switch could only say yes or no, so an open question goes to the picker. A missing entry
  // counts as an open question too.
  if (!entry || entry.type === 'needsSpecification') {
    return <AbsenceFormOption label={title} value={t('Select...')} disabled={!canEdit} onPress={openPicker} />;
  }
  // Period by period is a yes even while no period is chosen.
  const isNeeded = entry.type !== 'no';
  // Disabling the last option also bars the way to the periods page, whose switches have no
  // disabled state of their own.
  return (
    <>
      <AbsenceFormSwitch
        label={title}
        value={isNeeded}
        disabled={!canEdit}
        onChange={() => dispatch(AbsenceNeedsReplacementEntryAction.toggle())}
      />
      {showEntireAbsence && (
        <AbsenceFormSwitch
          subItem
          label={t('For entire absence')}
          visible={isNeeded}
          value={entry.type === 'entireAbsence'}
          disabled={!canEdit}
          onChange={() => dispatch(AbsenceNeedsReplacementEntryAction.toggleEntireAbsence())}
        />
      )}
      {periodValue !== undefined && (
        <AbsenceFormOption
          subItem
          label={t('For selected periods')}
          value={periodValue}
          disabled={!canEdit}
          onPress={toPeriodScreen}
        />
      )}
    </>
  );
};
