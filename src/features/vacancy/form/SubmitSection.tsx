/*
 * Offers the buttons for a whole vacancy: a single one to create it, or, for a saved one, delete
 * and save side by side as far as each is permitted. Saving calls the parent at once, while
 * deleting first goes through confirmDelete. The parent reports one busy state for both, so this
 * component remembers which of the two was started and shows the progress on that button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { VacancyForm } from '../record/VacancyForm';
import { confirmDelete, type Deletion } from './confirmDelete';

type Props = Deletion & {
  /** The saved vacancy that the form changes. */
  editingObjectId: string | undefined;
  /** What a new one has become. */
  createdObjectId: string | undefined;
  object: Pick<VacancyForm, 'details'>;
  onSave: () => void;
  submitDisabled: boolean;
  /** The vacancy is being saved or deleted. */
  isUnderWay: boolean;
  /**
   * The form holds nothing that differs from the saved vacancy, so there is nothing to save.
   */
  isObjectsEquals: boolean;
  deletePermitted: boolean;
  savePermitted: boolean;
  approvalStatus: ApprovalStatus | null | undefined;
};

/** What can be done with the whole vacancy. */
export const SubmitSection = ({ editingObjectId, createdObjectId, submitDisabled, isUnderWay, ...saved }: Props) => {
  // isUnderWay doesn't tell saving from deleting. This flag does, and it matters only while
  // something is under way.
  const [isDeletion, setIsDeletion] = useState(false);
  // The flag is taken back first; after a deletion that failed it would still be set, and the
  // progress of saving would show on the delete button.
  const onSave = () => {
    setIsDeletion(false);
    saved.onSave();
  };
  // For a new vacancy neither the permissions nor the comparison with the saved state count, only
  // submitDisabled.
  if (!editingObjectId) {
    return (
      <SaveButton
        label={createdObjectId ? t('Create new vacancy') : t('createVacancy')}
        disabled={submitDisabled}
        loading={isUnderWay}
        onPress={onSave}
      />
    );
  }
  const { object, isObjectsEquals, deletePermitted, savePermitted, approvalStatus } = saved;
  // Returns a function, so the flag is set when confirmDelete calls it and not already when the
  // delete button is pressed. Both ways of deleting are wrapped.
  const startDeletion = (start: () => void) => () => {
    setIsDeletion(true);
    start();
  };
  // With nothing changed and submitDisabled false, an approved vacancy has a disabled save button,
  // but a denied one can be pressed and reads "Resubmit".
  const isDenied = approvalStatus === ApprovalStatus.Denied;
  return (
    <View style={styles.bar}>
      {deletePermitted && (
        <Button
          look="ios"
          label={t('delete')}
          onPress={() =>
            confirmDelete(object, {
              ...saved,
              deleteObject: startDeletion(saved.deleteObject),
              deleteFromToday: startDeletion(saved.deleteFromToday),
            })
          }
          loading={isUnderWay && isDeletion}
          backgroundColor={colors.red}
          style={styles.button}
        />
      )}
      {savePermitted && (
        <SaveButton
          label={isDenied ? t('Resubmit') : t('save')}
          // What was denied may be submitted again as it is.
          disabled={submitDisabled || (isObjectsEquals && !isDenied)}
          loading={isUnderWay && !isDeletion}
          onPress={onSave}
        />
      )}
    </View>
  );
};

type ButtonProps = { label: string; disabled: boolean; loading: boolean; onPress: () => void };

/**
 * The faded colour follows from disabled, so callers don't have to keep the two in step.
 */
const SaveButton = (props: ButtonProps) => (
  <Button
    {...props}
    look="ios"
    backgroundColor={props.disabled ? 'rgba(5, 0, 57, 0.5)' : colors.deepBlue}
    style={styles.button}
  />
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: getResponsiveValue(8) },
  button: { flex: 1 },
});
