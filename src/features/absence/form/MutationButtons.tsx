import { StyleSheet, View } from 'react-native';
import { ObjectAction } from '#/core/access/absenceRules';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { DialogButton } from '../screen/DialogButton';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import type { SetPickerState } from './Picker';

const { canTakeAction, mutationPayload, originalAbsence } = absenceV2SelectorsMolecule;

const selectIsDenied = createSelector(
  [originalAbsence],
  (absence) => absence?.approvalStatus === ApprovalStatus.Denied,
);

export const MutationButtons = ({ setPickerState }: { setPickerState: SetPickerState }) => (
  <View style={styles.row}>
    <Buttons setPickerState={setPickerState} />
  </View>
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

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: getResponsiveValue(8) } });
