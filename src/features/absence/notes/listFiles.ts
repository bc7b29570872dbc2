import { errorText } from '#/core/api/errors';
import type { AttachedFile } from '#/ui/attachments/AttachedFileRow';
import type { FileUpload } from '#/ui/attachments/FileUploadRow';
import type { AbsenceFileAttachmentsState, FileTransfers, SavedFile, UploadedFile } from '../machine';

const attachmentIdOf = ({ absenceFileAttachmentId, vacancyFileAttachmentId }: UploadedFile) =>
  absenceFileAttachmentId ?? vacancyFileAttachmentId ?? undefined;

/** The files that an absence or a vacancy has now: the saved ones, then those that were added since. */
export function listFiles(
  saved: readonly (SavedFile | null)[] | null | undefined,
  inForm: AbsenceFileAttachmentsState | undefined,
  transfers: FileTransfers | undefined,
): AttachedFile[] {
  const { formAttachments = [], deletedAttachments = [], pendingDeletes = [] } = inForm ?? {};
  const isIn = (list: readonly { attachmentId: string }[], id: string | undefined) =>
    list.some(({ attachmentId }) => attachmentId === id);
  const kept = (saved ?? []).filter((file) => file !== null && !isIn(deletedAttachments, file.id)) as SavedFile[];
  // Once the absence was read again, what was added to it comes from there, too.
  const added = formAttachments.filter(({ fileUploadId }) => kept.every((file) => file.fileUploadId !== fileUploadId));

  const withState = (file: AttachedFile): AttachedFile => {
    const failure = transfers?.failedDeletes.find(({ attachmentId }) => attachmentId === file.attachmentId);
    const isDeleting = isIn(pendingDeletes, file.attachmentId);
    return { ...file, isDeleting, error: failure && errorText(failure.error) };
  };
  return [
    ...kept.map(({ id, fileUploadId, fileUpload }) =>
      withState({
        attachmentId: id,
        uploadId: fileUploadId ?? id,
        name: fileUpload?.uploadedFileName ?? '',
        url: fileUpload?.originalFileDownloadUrlSas,
      }),
    ),
    ...added.map((file) =>
      withState({
        attachmentId: attachmentIdOf(file),
        uploadId: file.fileUploadId,
        name: file.fileName,
        url: file.originalFileDownloadUrlSas,
      }),
    ),
  ];
}

/** What was picked and isn't there yet. */
export const getFileUploads = (transfers: FileTransfers | undefined): FileUpload[] =>
  (transfers?.uploads ?? []).map(({ mutationId, files, error }) => ({
    id: mutationId,
    names: files.map(({ name }) => name),
    error: error === undefined ? undefined : errorText(error),
  }));

/** Whether a file was picked that the server doesn't have and that nobody is sending. */
export const hasFailedUploads = (transfers: FileTransfers | undefined) =>
  (transfers?.uploads ?? []).some(({ error }) => error !== undefined);

/** Whether the server is getting a file right now. */
export const hasRunningUploads = (transfers: FileTransfers | undefined) =>
  (transfers?.uploads ?? []).some(({ error }) => error === undefined);
