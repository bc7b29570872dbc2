/*
 * Keeps track of the files that are uploaded or deleted while a form is open, with one reducer
 * made for absences and one for vacancies. A step returns an outcome and not a bare state: started
 * carries a command for the server, success and error end a step. The server's answers come back
 * as actions with the id of their request, which takes the matching entry off the pending lists.
 * Errors aren't stored here but handed to the owner of the files.
 */
import { settings } from '#/core/settings';
import { AppCmd } from '#/core/store/appCmd';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { DeleteAbsenceFileAttachment, DeleteVacancyFileAttachment } from '../../operations.generated';
import {
  AbsenceFileAttachmentAction,
  type AbsenceFileAttachmentsState,
  type PickedFile,
  type UploadedFile,
} from './fileAttachments';

/** What the owner of the files does with a step. */
export const AbsenceFileAttachmentOutcome = variant({
  started: fields<{ state: AbsenceFileAttachmentsState; cmd: AppCmd<AbsenceFileAttachmentAction> }>(),
  success: fields<{ state: AbsenceFileAttachmentsState }>(),
  error: fields<{ state: AbsenceFileAttachmentsState; error: unknown }>(),
});
export type AbsenceFileAttachmentOutcome = VariantOf<typeof AbsenceFileAttachmentOutcome>;

/**
 * Also a marker: the form reducer compares with this very object to see that no file was touched.
 * An equal copy would count as a change. Steps build new arrays, so the shared lists stay empty.
 */
export const absenceFileAttachmentsInitialState: AbsenceFileAttachmentsState = {
  formAttachments: [],
  deletedAttachments: [],
  pendingCreates: [],
  pendingDeletes: [],
};
/**
 * The same object under a second name, so that comparing by identity works for vacancies too.
 */
export const absenceVacancyFileAttachmentsInitialState = absenceFileAttachmentsInitialState;

/** Whether the server has still to answer for a file. */
export const hasPendingFiles = ({ pendingCreates, pendingDeletes }: AbsenceFileAttachmentsState) =>
  pendingCreates.length > 0 || pendingDeletes.length > 0;

/**
 * The id is undefined for an absence or a vacancy that hasn't been saved yet.
 */
interface Owner {
  id: string | undefined;
  orgId: string;
}

/**
 * All that differs between the files of an absence and those of a vacancy.
 */
interface OwnerKind {
  serializer: (owner: Owner, files: PickedFile[]) => { body: FormData; headers: Record<string, string> };
  /**
   * The field of an uploaded file that holds its attachment's id; a confirmed delete finds the
   * file by it.
   */
  attachmentField: 'absenceFileAttachmentId' | 'vacancyFileAttachmentId';
  uploadPath: string;
  deleteCmd: (attachmentId: string) => AppCmd<AbsenceFileAttachmentAction>;
}

function serialize(
  owner: [field: string, id: string | undefined],
  orgId: string,
  files: PickedFile[],
  headers: object,
) {
  const body = new FormData();
  const [field, id] = owner;
  body.append('orgId', orgId);
  // Left out when undefined, because FormData would send it as the text "undefined".
  if (id !== undefined) body.append(field, id);
  // Several files go as repeated parts under one name, in the order they were picked.
  for (const { file } of files) body.append('file', file);
  // Accept comes after the spread and so wins over one in the given headers. No content type is
  // added here, since a multipart body needs one with its own boundary.
  return { body, headers: { ...headers, Accept: '*/*' } };
}

interface Upload {
  orgId: string;
  files: PickedFile[];
}

export const absenceFormSerializer = (
  { orgId, absenceId, files }: Upload & { absenceId?: string },
  headers: Record<string, string>,
) => serialize(['absenceId', absenceId], orgId, files, headers);

export const vacancyFormSerializer = (
  { orgId, vacancyId, files }: Upload & { vacancyId?: string },
  headers: Record<string, string>,
) => serialize(['vacancyId', vacancyId], orgId, files, headers);

/**
 * The reducer it returns holds no state of its own; the pending lists in the state are the only
 * record of what is under way.
 */
const makeReducer =
  ({ serializer, attachmentField, uploadPath, deleteCmd }: OwnerKind) =>
  (state: AbsenceFileAttachmentsState, action: AbsenceFileAttachmentAction, owner: Owner) => {
    const Outcome = AbsenceFileAttachmentOutcome;
    // Uploads can overlap. With m1 and m2 pending, the answer to m1 leaves m2 in the list, and an
    // unknown id changes nothing.
    const withoutCreate = (mutationId: string) =>
      state.pendingCreates.filter((pending) => pending.mutationId !== mutationId);
    const withoutDelete = (attachmentId: string) =>
      state.pendingDeletes.filter((pending) => pending.attachmentId !== attachmentId);

    switch (action.type) {
      case 'userSelectedFiles': {
        // One id stands for the whole selection: three files picked together make one request and
        // one pending entry.
        const { mutationId } = action;
        const { body, headers } = serializer(owner, action.payload);
        return Outcome.started({
          state: { ...state, pendingCreates: [...state.pendingCreates, { mutationId }] },
          cmd: AppCmd.httpPost({
            url: settings.REST_API + uploadPath,
            data: body,
            config: { headers },
            successActionCreator: (fileUploads: UploadedFile[]) =>
              AbsenceFileAttachmentAction.serverReturnedUploadSuccess({ fileUploads, mutationId }),
            // The id comes from the request, so a failure can be matched even though the error
            // says nothing of it.
            failActionCreator: (error) => AbsenceFileAttachmentAction.serverReturnedUploadError({ error, mutationId }),
          }),
        });
      }
      case 'serverReturnedUploadSuccess':
        return Outcome.success({
          state: {
            ...state,
            formAttachments: [...state.formAttachments, ...action.fileUploads],
            pendingCreates: withoutCreate(action.mutationId),
          },
        });
      case 'serverReturnedUploadError':
        return Outcome.error({
          state: { ...state, pendingCreates: withoutCreate(action.mutationId) },
          error: action.error,
        });
      // These steps leave the lists alone. They still give an outcome, so that the owner, who gets
      // the action too, can deal with them.
      case 'uploadWasLost':
      case 'userRetriedUpload':
      case 'userDroppedUpload':
        return Outcome.success({ state });
      case 'userDeletedFileAttachment': {
        const { attachmentId, fileUploadId } = action;
        // Without an attachment's id the file belongs to nothing on the server yet, so dropping it
        // from the form is enough and no request is made.
        if (!attachmentId) {
          const formAttachments = state.formAttachments.filter((file) => file.fileUploadId !== fileUploadId);
          return Outcome.success({ state: { ...state, formAttachments } });
        }
        // The file stays in formAttachments until the server confirms, so a failed delete has
        // nothing to restore.
        return Outcome.started({
          state: { ...state, pendingDeletes: [...state.pendingDeletes, { attachmentId }] },
          cmd: deleteCmd(attachmentId),
        });
      }
      case 'serverReturnedDeleteSuccess': {
        const { attachmentId } = action;
        // A file saved before the form was opened isn't in formAttachments, so filtering alone
        // wouldn't show that it is gone. That is why the id is also noted in deletedAttachments.
        return Outcome.success({
          state: {
            ...state,
            formAttachments: state.formAttachments.filter((file) => file[attachmentField] !== attachmentId),
            deletedAttachments: [...state.deletedAttachments, { attachmentId }],
            pendingDeletes: withoutDelete(attachmentId),
          },
        });
      }
      case 'serverReturnedDeleteError':
        return Outcome.error({
          state: { ...state, pendingDeletes: withoutDelete(action.attachmentId) },
          error: action.error,
        });
    }
  };

/**
 * Both answers take the id from the request, not from what the server returns.
 */
const answersOf = (attachmentId: string) => ({
  successActionCreator: () => AbsenceFileAttachmentAction.serverReturnedDeleteSuccess({ attachmentId }),
  failActionCreator: (error: unknown) => AbsenceFileAttachmentAction.serverReturnedDeleteError({ error, attachmentId }),
});

/**
 * Passes no headers of its own, so the upload carries just the Accept that serialize sets.
 */
const reduceForAbsence = makeReducer({
  serializer: ({ id, orgId }, files) => absenceFormSerializer({ orgId, absenceId: id, files }, {}),
  attachmentField: 'absenceFileAttachmentId',
  uploadPath: '/api/AbsenceFileUpload',
  deleteCmd: (absenceFileAttachmentId) =>
    AppCmd.mutation(DeleteAbsenceFileAttachment, {
      variables: { absenceFileAttachmentId },
      ...answersOf(absenceFileAttachmentId),
    }),
});

const reduceForVacancy = makeReducer({
  serializer: ({ id, orgId }, files) => vacancyFormSerializer({ orgId, vacancyId: id, files }, {}),
  attachmentField: 'vacancyFileAttachmentId',
  uploadPath: '/api/VacancyFileUpload',
  deleteCmd: (vacancyFileAttachmentId) =>
    AppCmd.mutation(DeleteVacancyFileAttachment, {
      variables: { vacancyFileAttachmentId },
      ...answersOf(vacancyFileAttachmentId),
    }),
});

/**
 * Maps absenceId to the neutral id that the shared reducer knows.
 */
export const absenceFileAttachmentReducer = (
  state: AbsenceFileAttachmentsState,
  action: AbsenceFileAttachmentAction,
  { absenceId, orgId }: { absenceId?: string; orgId: string },
): AbsenceFileAttachmentOutcome => reduceForAbsence(state, action, { id: absenceId, orgId });

export const absenceVacancyFileAttachmentReducer = (
  state: AbsenceFileAttachmentsState,
  action: AbsenceFileAttachmentAction,
  { vacancyId, orgId }: { vacancyId?: string; orgId: string },
): AbsenceFileAttachmentOutcome => reduceForVacancy(state, action, { id: vacancyId, orgId });
