import { AbsenceFileUpload } from '#/ui/attachments/AbsenceFileUpload';
import { AbsenceFileAttachmentAction } from '../engine';
import { type FormFiles, getFileUploads, listFiles, type SavedFile } from './listFiles';

type Props = {
  saved: readonly (SavedFile | null)[] | null | undefined;
  /** The form of the absence, or of one of its vacancies. */
  form: FormFiles;
  editDisabled: boolean;
  dispatch: (action: AbsenceFileAttachmentAction) => void;
};

const { userDeletedFileAttachment, userDroppedUpload, userSelectedFiles } = AbsenceFileAttachmentAction;

/** The files of an absence or of one of its vacancies. They go to the server at once, not with the form. */
export const FormFileList = ({ saved, form, editDisabled, dispatch }: Props) => (
  <AbsenceFileUpload
    fileAttachments={listFiles(saved, form)}
    uploads={getFileUploads(form.fileTransfers)}
    editDisabled={editDisabled}
    onUpload={(files) =>
      dispatch(userSelectedFiles(files.map(({ name, type, uri, file }) => ({ name, type, uri, file }))))
    }
    onDelete={(file) => dispatch(userDeletedFileAttachment(file))}
    onDrop={(mutationId) => dispatch(userDroppedUpload({ mutationId }))}
    onRetry={(mutationId) => {
      const failed = form.fileTransfers?.uploads.find((upload) => upload.mutationId === mutationId);
      dispatch(userDroppedUpload({ mutationId }));
      if (failed) dispatch(userSelectedFiles(failed.files));
    }}
  />
);
