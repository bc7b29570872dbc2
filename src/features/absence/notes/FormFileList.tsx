import { AbsenceFileUpload } from '#/ui/attachments/AbsenceFileUpload';
import type { AttachedFile } from '#/ui/attachments/AttachedFileRow';
import { AbsenceFileAttachmentAction, type FileTransfers } from '../machine';
import { getFileUploads } from './listFiles';

type Props = {
  fileAttachments: AttachedFile[];
  /** Those that aren't over yet, or failed. */
  transfers: FileTransfers | undefined;
  editDisabled: boolean;
  dispatch: (action: AbsenceFileAttachmentAction) => void;
};

const { userDeletedFileAttachment, userDroppedUpload, userRetriedUpload, userSelectedFiles } =
  AbsenceFileAttachmentAction;

/** The files of an absence or of one of its vacancies. They go to the server at once, not with the form. */
export const FormFileList = ({ fileAttachments, transfers, editDisabled, dispatch }: Props) => (
  <AbsenceFileUpload
    fileAttachments={fileAttachments}
    uploads={getFileUploads(transfers)}
    editDisabled={editDisabled}
    onUpload={(files) =>
      dispatch(userSelectedFiles(files.map(({ name, type, uri, file }) => ({ name, type, uri, file }))))
    }
    onDelete={(file) => dispatch(userDeletedFileAttachment(file))}
    onDrop={(mutationId) => dispatch(userDroppedUpload({ mutationId }))}
    onRetry={(mutationId) => dispatch(userRetriedUpload({ mutationId }))}
  />
);
