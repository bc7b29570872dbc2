import { AppCmd } from '#/core/store/appCmd';
import { truthy } from '#/core/utils/typing';
import { GetAbsence } from '../../operations.generated';
import { AbsenceFileAttachmentAction, type SavedFile } from './fileAttachments';
import type { Upload } from './fileTransfers';

/** An absence, or one of its vacancies. What isn't saved yet has no id. */
export interface FileOwner {
  absenceId?: string;
  vacancyId?: string;
}

const Action = AbsenceFileAttachmentAction;

/** Asks the server which files it has. */
const askForFiles = (
  { absenceId = '', vacancyId }: FileOwner,
  onAnswer: (files: SavedFile[]) => AbsenceFileAttachmentAction | undefined,
  onFailure?: () => AbsenceFileAttachmentAction,
): AppCmd<AbsenceFileAttachmentAction> =>
  AppCmd.queryOnce(GetAbsence, {
    variables: { id: absenceId },
    fetchPolicy: 'no-cache',
    successActionCreator({ absence }) {
      const owner = vacancyId ? absence?.byId?.vacancies?.find((one) => one?.id === vacancyId) : absence?.byId;
      const files: readonly (SavedFile | null)[] = owner?.fileAttachments ?? [];
      return onAnswer(files.filter(truthy));
    },
    failActionCreator: onFailure,
  });

/** Finds files that were uploaded although the answer got lost. */
export const lookForUpload = (
  upload: Upload,
  owner: FileOwner,
  { whenMissing, whenUnsure }: { whenMissing: AbsenceFileAttachmentAction; whenUnsure: AbsenceFileAttachmentAction },
) =>
  askForFiles(
    owner,
    (saved) => {
      const found = pairFiles(upload, saved);
      if (!found) return whenMissing;
      const fileUploads = found.map(({ id, fileUploadId, fileUpload }) => ({
        fileUploadId: fileUploadId ?? '',
        fileName: fileUpload?.uploadedFileName ?? '',
        originalFileDownloadUrlSas: fileUpload?.originalFileDownloadUrlSas,
        [owner.vacancyId ? 'vacancyFileAttachmentId' : 'absenceFileAttachmentId']: id,
      }));
      return Action.serverReturnedUploadSuccess({ fileUploads, mutationId: upload.mutationId });
    },
    () => whenUnsure,
  );

/** Each file with one of its name that wasn't there before, or nothing when one is missing. */
function pairFiles({ files, knownIds }: Upload, saved: readonly SavedFile[]) {
  const added = saved.filter(({ fileUploadId }) => !knownIds.includes(fileUploadId));
  const found: SavedFile[] = [];
  for (const { name } of files) {
    const file = added.find((one) => one.fileUpload?.uploadedFileName === name && !found.includes(one));
    if (!file) return undefined;
    found.push(file);
  }
  return found;
}

/** Finds out whether a file was deleted although the answer got lost. */
export const lookForDeleted = (attachmentId: string, owner: FileOwner) =>
  askForFiles(owner, (saved) =>
    saved.some(({ id }) => id === attachmentId) ? undefined : Action.serverReturnedDeleteSuccess({ attachmentId }),
  );
