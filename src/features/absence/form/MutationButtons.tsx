import { StyleSheet, View } from 'react-native';
import { ObjectAction } from '#/core/access/absenceRules';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { type RootState, useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Spinner } from '#/ui/Spinner';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';
import { hasRunningUploads } from '../notes/listFiles';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { DialogButton } from '../screen/DialogButton';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import type { SetPickerState } from './Picker';

const { canTakeAction, form, mutationPayload, originalAbsence } = absenceV2SelectorsMolecule;

const selectIsDenied = createSelector(
  [originalAbsence],
  (absence) => absence?.approvalStatus === ApprovalStatus.Denied,
);

const isUploading = (state: RootState) => {
  const { fileTransfers, vacancies } = form(state);
  return [fileTransfers, ...Object.values(vacancies).map((vacancy) => vacancy?.fileTransfers)].some(hasRunningUploads);
};

export const MutationButtons = ({ setPickerState }: { setPickerState: SetPickerState }) => (
  <>
    {useLoadedAbsenceV2Selector(isUploading) && (
      // Until they are there, the absence can't be saved.
      <View accessibilityLiveRegion="polite" style={styles.uploads}>
        <Spinner size={getResponsiveValue(16)} color={colorsV2.red100} />
        <AbsenceTypography variant="subText">{t('Uploading files...')}</AbsenceTypography>
      </View>
    )}
    <View style={styles.row}>
      <Buttons setPickerState={setPickerState} />
    </View>
  </>
);

function Buttons({ setPickerState }: { setPickerState: SetPickerState }) {
  const dispatch = useAppDispatch();
  const payload = useLoadedAbsenceV2Selector(mutationPayload);
  const canDelete = useLoadedAbsenceV2Selector(canTakeAction)(ObjectAction.Delete, 'absence');
  const isDenied = useLoadedAbsenceV2Selector(selectIsDenied);
  const save = () => dispatch(AbsenceV2Action.userPressedSave());
  switch (payload.type) {
    case 'create':
      return <DialogButton title={t('Create absence')} variant="primary" disabled={payload.disabled} onPress={save} />;
    case 'cleanEdit':
      return (
        <>
          {canDelete && (
            <DialogButton
              title={t('Delete absence')}
              variant="dangerSecondary"
              onPress={() => setPickerState('confirmDelete')}
            />
          )}
          <DialogButton
            title={isDenied ? t('Resubmit') : t('Save changes')}
            variant="primary"
            disabled={!isDenied}
            onPress={save}
          />
        </>
      );
    case 'dirtyEdit':
      return (
        <>
          <DialogButton
            title={t('Discard changes')}
            variant="secondary"
            onPress={() => dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.discardChanges()))}
          />
          <DialogButton title={t('Save changes')} variant="primary" disabled={payload.disabled} onPress={save} />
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
