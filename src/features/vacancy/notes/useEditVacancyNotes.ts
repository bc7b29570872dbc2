/*
 * Holds a draft of both notes in local state, so typing leaves the shared form in the store
 * untouched until a save puts the draft into it.
 */
import { useState } from 'react';
import { useAbsVacPermissions } from '#/core/access/useAbsVacPermissions';
import { goBack } from '#/core/routes/navigationRef';
import { leaveUnasked } from '#/core/session/unsavedWork';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import type { VacancyNotes } from '../record/VacancyForm';
import { updateVacancyAction } from '../record/vacancyReducer';

/** A vacancy's two notes. What is typed counts when it is saved, whatever happens to the form meanwhile. */
export function useEditVacancyNotes() {
  const dispatch = useAppDispatch();
  const vacancy = useAppSelector((state) => state.vacancy.creatingVacancy);
  const { editSubNotesPermitted, editAdminNotesPermitted } = useAbsVacPermissions(vacancy, 'vacancy');
  // Has no setter: the notes as first rendered stay the yardstick for unsaved changes, even if the
  // store's vacancy changes meanwhile.
  const [opened] = useState<VacancyNotes>(vacancy.NOTES ?? {});
  const [notes, setNotes] = useState(opened);
  useAskToLeave(!isDeepEqual(notes, opened));
  return {
    notes,
    onUpdateNotesToReplacement: (notesToReplacement: string) => setNotes({ ...notes, notesToReplacement }),
    onUpdateAdminOnlyNotes: (adminOnlyNotes: string) => setNotes({ ...notes, adminOnlyNotes }),
    onSaveNotes: () => {
      // Spreads the vacancy of the latest render, so only `NOTES` is replaced.
      dispatch(updateVacancyAction({ ...vacancy, NOTES: notes }));
      // `notes` still differs from `opened` after the save, so leaving must bypass the question.
      leaveUnasked(goBack);
    },
    editSubNotesPermitted,
    editAdminNotesPermitted,
  };
}
