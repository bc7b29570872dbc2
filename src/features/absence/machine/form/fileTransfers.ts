import { isLost } from '#/core/api/errors';
import { AppCmd } from '#/core/store/appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from '#/core/store/commandLoop/withCommand';
import type { AbsenceFileAttachmentOutcome } from './fileAttachmentReducers';
import {
  AbsenceFileAttachmentAction,
  type AbsenceFileAttachmentsState,
  type PickedFile,
  type SavedFile,
} from './fileAttachments';
import { type FileOwner, lookForDeleted, lookForUpload } from './fileSearch';

/** Files that were picked together, on their way to the server. */
export interface Upload {
  mutationId: string;
  files: PickedFile[];
  /** The files that were there before. */
  knownIds: readonly (string | null | undefined)[];
  /** With an error it waits for another try. */
  error?: unknown;
}

/** What people are told of files on their way to the server, and of those that didn't get there. */
export interface FileTransfers {
  uploads: readonly Upload[];
  failedDeletes: readonly { attachmentId: string; error: unknown }[];
}

interface FilesForm {
  fileAttachments: AbsenceFileAttachmentsState;
  fileAttachmentError?: unknown;
  fileTransfers?: FileTransfers;
}

interface Owner extends FileOwner {
  /** Those that were saved with it. */
  fileAttachments?: readonly (SavedFile | null)[] | null;
}

const none: FileTransfers = { uploads: [], failedDeletes: [] };
const Action = AbsenceFileAttachmentAction;

/** The form of an absence, or of one of its vacancies, after a step of its files. */
export function takeFileStep<Form extends FilesForm>(
  form: Form,
  action: AbsenceFileAttachmentAction,
  outcome: AbsenceFileAttachmentOutcome,
  owner: Owner,
): Reduced<Form, AbsenceFileAttachmentAction> {
  const followed = followFileTransfers(form.fileTransfers, action, owner, form.fileAttachments);
  const next = { ...form, fileAttachments: outcome.state, fileTransfers: stateOf(followed) };
  const cmd = commandOf<FileTransfers, AbsenceFileAttachmentAction>(followed);
  switch (outcome.type) {
    case 'started':
      return withCommand({ ...next, fileAttachmentError: undefined }, AppCmd.list([outcome.cmd, cmd]));
    case 'success':
      return withCommand(next, cmd);
    case 'error':
      return withCommand({ ...next, fileAttachmentError: outcome.error }, cmd);
  }
}

function followFileTransfers(
  transfers = none,
  action: AbsenceFileAttachmentAction,
  owner: Owner,
  { formAttachments }: AbsenceFileAttachmentsState,
): Reduced<FileTransfers, AbsenceFileAttachmentAction> {
  const { uploads, failedDeletes } = transfers;
  const without = (mutationId: string) => uploads.filter((upload) => upload.mutationId !== mutationId);
  const change = (mutationId: string, values: Partial<Upload>) => ({
    ...transfers,
    uploads: uploads.map((upload) => (upload.mutationId === mutationId ? { ...upload, ...values } : upload)),
  });
  switch (action.type) {
    case 'userSelectedFiles': {
      const { mutationId, payload: files } = action;
      const knownIds = [...(owner.fileAttachments ?? []), ...formAttachments].map((file) => file?.fileUploadId);
      return { ...transfers, uploads: [...without(mutationId), { mutationId, files, knownIds }] };
    }
    case 'serverReturnedUploadSuccess':
    case 'userDroppedUpload':
      return { ...transfers, uploads: without(action.mutationId) };
    case 'serverReturnedUploadError': {
      const { mutationId, error } = action;
      const upload = uploads.find((one) => one.mutationId === mutationId);
      const lost = Action.uploadWasLost({ mutationId, error });
      return upload && owner.absenceId && isLost(error)
        ? withCommand(transfers, lookForUpload(upload, owner, { whenMissing: lost, whenUnsure: lost }))
        : change(mutationId, { error });
    }
    case 'uploadWasLost':
      return change(action.mutationId, { error: action.error });
    case 'userRetriedUpload': {
      const upload = uploads.find(({ mutationId }) => mutationId === action.mutationId);
      if (!upload) return transfers;
      const { mutationId, files, error } = upload;
      const again = { ...Action.userSelectedFiles(files), mutationId };
      // The one before may have got there since.
      const cmd =
        owner.absenceId && isLost(error)
          ? lookForUpload(upload, owner, {
              whenMissing: again,
              whenUnsure: Action.uploadWasLost({ mutationId, error }),
            })
          : AppCmd.action(again);
      return withCommand(change(mutationId, { error: undefined }), cmd);
    }
    case 'userDeletedFileAttachment':
      return { ...transfers, failedDeletes: failedDeletes.filter((one) => one.attachmentId !== action.attachmentId) };
    case 'serverReturnedDeleteError': {
      const { attachmentId, error } = action;
      const next = { ...transfers, failedDeletes: [...failedDeletes, { attachmentId, error }] };
      return owner.absenceId && isLost(error) ? withCommand(next, lookForDeleted(attachmentId, owner)) : next;
    }
    case 'serverReturnedDeleteSuccess':
      return transfers;
  }
}
