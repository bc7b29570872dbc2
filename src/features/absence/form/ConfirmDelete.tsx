import { describeDeletion } from '#/core/access/assignmentTexts';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceV2Action, listShifts } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { Confirm } from './Confirm';

const { deletable, originalAbsence } = absenceV2SelectorsMolecule;

const selectLines = createSelector([originalAbsence], (absence) =>
  absence ? describeDeletion(Object.keys(absence.details), listShifts(absence)).lines : [],
);

export function ConfirmDelete({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  const { isWhole, isFromToday } = useLoadedAbsenceV2Selector(deletable);
  return (
    <Confirm
      label={t('Delete absence')}
      question={t('Are you sure you would like\nto delete this absence?')}
      lines={useLoadedAbsenceV2Selector(selectLines)}
      answers={[
        ...(isFromToday
          ? [{ title: t('Yes, from today on'), onPress: () => dispatch(AbsenceV2Action.userPressedDeleteComing()) }]
          : []),
        ...(isWhole
          ? [
              {
                title: isFromToday ? t('Yes, all days') : t('Yes'),
                onPress: () => dispatch(AbsenceV2Action.userPressedDelete()),
              },
            ]
          : []),
      ]}
      isStacked={isFromToday}
      onClose={onClose}
    />
  );
}
