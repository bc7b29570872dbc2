import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { newId } from './newId';

/** A file as it was picked, still on the device. */
export interface PickedFile {
  name: string;
  /** Its MIME type. */
  type: string;
  uri: string;
  /** Its content. */
  file: Blob;
}

/** A file as the server answers its upload. Without an attachment's id it belongs to nothing yet. */
export interface UploadedFile {
  fileUploadId: string;
  fileName: string;
  absenceFileAttachmentId?: string | null;
  vacancyFileAttachmentId?: string | null;
  originalFileDownloadUrlSas?: string | null;
}

/** A file as it was saved with an absence or a vacancy. */
export interface SavedFile {
  id: string;
  fileUploadId: string | null;
  fileUpload?: { uploadedFileName?: string | null; originalFileDownloadUrlSas?: string | null } | null;
}

/** What was done to the files of an absence, or of one of its vacancies, while the form is open. */
export interface AbsenceFileAttachmentsState {
  formAttachments: UploadedFile[];
  deletedAttachments: { attachmentId: string }[];
  pendingCreates: { mutationId: string }[];
  pendingDeletes: { attachmentId: string }[];
}

export const AbsenceFileAttachmentAction = variant({
  userSelectedFiles: (payload: PickedFile[]) => ({ payload, mutationId: newId() }),
  serverReturnedUploadSuccess: fields<{ fileUploads: UploadedFile[]; mutationId: string }>(),
  serverReturnedUploadError: fields<{ error: unknown; mutationId: string }>(),
  /** Its answer got lost, and the server doesn't have it or can't be asked. */
  uploadWasLost: fields<{ error: unknown; mutationId: string }>(),
  userRetriedUpload: fields<{ mutationId: string }>(),
  /** Forgets an upload that failed. */
  userDroppedUpload: fields<{ mutationId: string }>(),
  userDeletedFileAttachment: fields<{ attachmentId?: string; fileUploadId: string }>(),
  serverReturnedDeleteSuccess: fields<{ attachmentId: string }>(),
  serverReturnedDeleteError: fields<{ error: unknown; attachmentId: string }>(),
});
export type AbsenceFileAttachmentAction = VariantOf<typeof AbsenceFileAttachmentAction>;

export const AbsenceVacancyFileAttachmentAction = AbsenceFileAttachmentAction;
export type AbsenceVacancyFileAttachmentAction = AbsenceFileAttachmentAction;
