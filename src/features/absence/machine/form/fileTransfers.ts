import type { AbsenceFileAttachmentAction, PickedFile } from './fileAttachments';

/** What people are told of files on their way to the server, and of those that didn't get there. */
export interface FileTransfers {
  /** With an error they wait for another try. */
  uploads: readonly { mutationId: string; files: PickedFile[]; error?: unknown }[];
  failedDeletes: readonly { attachmentId: string; error: unknown }[];
}

const none: FileTransfers = { uploads: [], failedDeletes: [] };

export function followFileTransfers(transfers = none, action: AbsenceFileAttachmentAction): FileTransfers {
  const { uploads, failedDeletes } = transfers;
  switch (action.type) {
    case 'userSelectedFiles':
      return { ...transfers, uploads: [...uploads, { mutationId: action.mutationId, files: action.payload }] };
    case 'serverReturnedUploadSuccess':
    case 'userDroppedUpload':
      return { ...transfers, uploads: uploads.filter(({ mutationId }) => mutationId !== action.mutationId) };
    case 'serverReturnedUploadError': {
      const { mutationId, error } = action;
      return { ...transfers, uploads: uploads.map((one) => (one.mutationId === mutationId ? { ...one, error } : one)) };
    }
    case 'userDeletedFileAttachment':
      return { ...transfers, failedDeletes: failedDeletes.filter((one) => one.attachmentId !== action.attachmentId) };
    case 'serverReturnedDeleteError':
      return {
        ...transfers,
        failedDeletes: [...failedDeletes, { attachmentId: action.attachmentId, error: action.error }],
      };
    case 'serverReturnedDeleteSuccess':
      return transfers;
  }
}
