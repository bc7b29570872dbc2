/*
 * Asks before an absence is deleted and offers up to two ways: the days still left, or the whole
 * absence. The `deletable` selector decides which of them appear, and the lines above the answers
 * tell what goes with it. The chosen answer is dispatched as an action.
 */
import { describeDeletion, describeLosses } from '#/core/access/assignmentTexts';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceV2Action, dateStr, listShifts } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { Confirm } from './Confirm';

const { deletable, originalAbsence } = absenceV2SelectorsMolecule;

/**
 * Once the absence has begun, only shifts starting on a day that is left are listed; before that,
 * all its days and shifts are.
 */
const selectLines = createSelector([originalAbsence, deletable], (absence, { leftDates, hasBegun }) => {
  const shifts = absence ? listShifts(absence) : [];
  return hasBegun
    ? describeLosses(shifts.filter(({ startDate }) => leftDates.includes(startDate)))
    : describeDeletion(Object.keys(absence?.details ?? {}), shifts).lines;
});

export function ConfirmDelete({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  const { isWhole, leftDates, hasBegun } = useLoadedAbsenceV2Selector(deletable);
  // Undefined when no day is left, which drops the first answer, shortens "Yes, all days" to "Yes"
  // and puts the buttons side by side.
  const [first] = leftDates;
  return (
    <Confirm
      label={t('Delete absence')}
      question={t('Are you sure you would like\nto delete this absence?')}
      lines={useLoadedAbsenceV2Selector(selectLines)}
      answers={[
        ...(first
          ? [
              {
                title: hasBegun
                  ? t('Yes, from {{day}} on', { day: dateStr.toDayOfWeekFormat(first) })
                  : t('Yes, from today on'),
                // Sends the same dates whose first one the title names, so what is asked and what
                // is deleted agree.
                onPress: () => dispatch(AbsenceV2Action.userPressedDeleteComing({ dates: leftDates })),
              },
            ]
          : []),
        ...(isWhole
          ? [
              {
                title: first ? t('Yes, all days') : t('Yes'),
                onPress: () => dispatch(AbsenceV2Action.userPressedDelete()),
              },
            ]
          : []),
      ]}
      isStacked={first !== undefined}
      onClose={onClose}
    />
  );
}
