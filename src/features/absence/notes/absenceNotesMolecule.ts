/*
 * Selects what the notes page shows from the store: texts, files and the access to each. An edit
 * in the form goes before the saved absence, and access follows from the actions that are allowed
 * on the absence.
 */
import { ObjectAction } from '#/core/access/absenceRules';
import type { RootState } from '#/core/store/rootState';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { listFiles } from './listFiles';

const { allowedActions, form, originalAbsence, role } = absenceV2SelectorsMolecule;

type AccessLevel = 'read' | 'readWrite';

/**
 * Takes the action first and returns a selector, so each access level below is one call.
 */
export const accessBy =
  (action: ObjectAction) =>
  (state: RootState): AccessLevel =>
    allowedActions(state).objectActions.includes(action) ? 'readWrite' : 'read';

/** The notes of an absence, each with what the person may do to it. */
export const absenceNotesMolecule = {
  // Only null or undefined falls back to the saved notes, so a text that was cleared in the form
  // stays cleared.
  notesToAdmin: (state: RootState) => form(state).notesToApprover ?? originalAbsence(state)?.notesToApprover,
  notesToAdminAccess: accessBy(ObjectAction.EditNotesToAdmin),
  /** Only administrators see what they write for each other. */
  hasAdminNotes: (state: RootState) => role(state) === 'admin',
  // The saved absence calls this field adminOnlyNotes, the form adminNotes.
  adminNotes: (state: RootState) => form(state).adminNotes ?? originalAbsence(state)?.adminOnlyNotes,
  adminNotesAccess: accessBy(ObjectAction.EditAdminComments),
  fileAttachments: createSelector(
    [
      (state: RootState) => originalAbsence(state)?.fileAttachments,
      (state: RootState) => form(state).fileAttachments,
      (state: RootState) => form(state).fileTransfers,
    ],
    listFiles,
  ),
  fileTransfers: (state: RootState) => form(state).fileTransfers,
  attachmentsAccess: accessBy(ObjectAction.EditNotesToSub),
};
