import { useState } from 'react';
import { useAbsVacPermissions } from '#/core/access/useAbsVacPermissions';
import { goBack } from '#/core/routes/navigationRef';
import { updateVacancyAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import type { VacancyNotes } from '../record/VacancyForm';

/** A vacancy's two notes. What is typed counts when it is saved, whatever happens to the form meanwhile. */
export function useEditVacancyNotes() {
  const dispatch = useAppDispatch();
  const vacancy = useAppSelector((state) => state.vacancy.creatingVacancy);
  const { editSubNotesPermitted, editAdminNotesPermitted } = useAbsVacPermissions(vacancy, 'vacancy');
  const [notes, setNotes] = useState<VacancyNotes>(vacancy.NOTES ?? {});
  return {
    notes,
    onUpdateNotesToReplacement: (notesToReplacement: string) => setNotes({ ...notes, notesToReplacement }),
    onUpdateAdminOnlyNotes: (adminOnlyNotes: string) => setNotes({ ...notes, adminOnlyNotes }),
    onSaveNotes: () => {
      dispatch(updateVacancyAction({ ...vacancy, NOTES: notes }));
      goBack();
    },
    editSubNotesPermitted,
    editAdminNotesPermitted,
  };
}
