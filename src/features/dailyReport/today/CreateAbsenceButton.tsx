/*
 * Offers the button for a new absence to those who hold the permission to save one.
 */
import { Can } from '#/core/access/Can';
import { PermissionEnum } from '#/core/api/schema.generated';
import { openAbsence } from '#/core/routes/openAbsence';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FormSubmit } from '#/ui/forms/FormSubmit';

/** Leads to the employees, of whom one is absent. */
export const CreateAbsenceButton = () => {
  // `openAbsence` takes the store itself, not `dispatch`. Called without an absence's id, it has
  // no existing one to open.
  const store = useAppStore();
  return (
    <Can do={[PermissionEnum.AbsVacSave]}>
      <FormSubmit label={t('createAbsence')} onPress={() => openAbsence(store)} />
    </Can>
  );
};
