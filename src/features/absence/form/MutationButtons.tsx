/*
 * Draws the buttons that create, save, discard or delete an absence and, while files are still
 * being sent, a line with a spinner above them. Selectors read the loaded absence, and the type of
 * the mutation payload decides which buttons appear. A press either dispatches an action to the
 * machine or sets the form's picker state, which opens a confirmation dialog first. The deletion
 * itself is therefore not started from here.
 */
import { StyleSheet, View } from 'react-native';
import { ObjectAction } from '#/core/access/absenceRules';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { type RootState, useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Spinner } from '#/ui/Spinner';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';
import { hasRunningUploads } from '../notes/listFiles';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { DialogButton } from '../screen/DialogButton';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { selectLosses } from './ConfirmSave';
import type { SetPickerState } from './Picker';

const { canTakeAction, deletable, form, mutationPayload, originalAbsence } = absenceV2SelectorsMolecule;

/**
 * A denied absence can be sent in again without any change, provided that the person may still
 * edit it. Where there is no original absence, the comparison with the denied status fails and the
 * result is false.
 */
const selectCanResubmit = createSelector(
  [originalAbsence, canTakeAction],
  (absence, canTake) => absence?.approvalStatus === ApprovalStatus.Denied && canTake(ObjectAction.Edit, 'absence'),
);

/**
 * Files hang on the form itself and on each vacancy, so both places are searched and one running
 * upload is enough. A vacancy entry may be undefined, in which case undefined is handed to the
 * check in place of its transfers.
 */
const isUploading = (state: RootState) => {
  const { fileTransfers, vacancies } = form(state);
  return [fileTransfers, ...Object.values(vacancies).map((vacancy) => vacancy?.fileTransfers)].some(hasRunningUploads);
};

export const MutationButtons = ({ setPickerState }: { setPickerState: SetPickerState }) => {
  // Until they are there, the absence can't be saved.
  const uploads = useLoadedAbsenceV2Selector(isUploading) && t('Uploading files...');
  // The hook is called on every render, also with false when nothing is being uploaded, because
  // hooks must not be called conditionally.
  const liveRegion = useLiveRegion(uploads);
  return (
    <>
      {uploads && (
        <View {...liveRegion} style={styles.uploads}>
          <Spinner size={getResponsiveValue(16)} color={colorsV2.red100} />
          <AbsenceTypography variant="subText">{uploads}</AbsenceTypography>
        </View>
      )}
      <View style={styles.row}>
        <Buttons setPickerState={setPickerState} />
      </View>
    </>
  );
};

// Without keys one button would turn into the next under a screen reader's cursor: "Create" into "Delete".
function Buttons({ setPickerState }: { setPickerState: SetPickerState }) {
  const dispatch = useAppDispatch();
  const payload = useLoadedAbsenceV2Selector(mutationPayload);
  const { isWhole, leftDates } = useLoadedAbsenceV2Selector(deletable);
  const losses = useLoadedAbsenceV2Selector(selectLosses);
  const canResubmit = useLoadedAbsenceV2Selector(selectCanResubmit);
  // Losses have to be confirmed before they happen, so with at least one of them the press opens
  // the dialog and dispatches nothing. With an empty list the save starts at once.
  const save = () => (losses.length > 0 ? setPickerState('confirmSave') : dispatch(AbsenceV2Action.userPressedSave()));
  switch (payload.type) {
    case 'create':
      return (
        <DialogButton
          key="create"
          title={t('Create absence')}
          variant="primary"
          disabled={payload.disabled}
          onPress={save}
        />
      );
    // Nothing has been changed yet, so saving makes sense only as a resubmission, and the button
    // stays disabled otherwise. Deleting is offered when the whole absence can go or when at least
    // one date is left that can.
    case 'cleanEdit':
      return (
        <>
          {(isWhole || leftDates.length > 0) && (
            <DialogButton
              key="delete"
              title={t('Delete absence')}
              variant="dangerSecondary"
              onPress={() => setPickerState('confirmDelete')}
            />
          )}
          <DialogButton
            key="save"
            title={canResubmit ? t('Resubmit') : t('Save changes')}
            variant="primary"
            disabled={!canResubmit}
            onPress={save}
          />
        </>
      );
    // With unsaved changes the way back is to discard them, and deleting isn't offered until that
    // is done. Whether saving is possible comes from the payload here, not from the right to
    // resubmit.
    case 'dirtyEdit':
      return (
        <>
          <DialogButton
            key="discard"
            title={t('Discard changes')}
            variant="secondary"
            onPress={() => dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.discardChanges()))}
          />
          <DialogButton
            key="save"
            title={t('Save changes')}
            variant="primary"
            disabled={payload.disabled}
            onPress={save}
          />
        </>
      );
  }
}

const styles = StyleSheet.create({
  uploads: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: getResponsiveValue(8),
    marginBottom: getResponsiveValue(8),
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: getResponsiveValue(8) },
});
