/*
 * Lists attached files and uploads still under way, with a link that opens the phone's file
 * picker. Picked files are checked for size, given a type where it is missing, and handed to
 * `onUpload`. The lists belong to the caller; only the state of the picker and its last problem
 * are kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { log } from '#/core/log';
import { t } from '#/core/text';
import { type FilePick, pickFiles } from '#/device/files';
import { RowMessage } from '../redesign/RowMessage';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { type AttachedFile, AttachedFileRow } from './AttachedFileRow';
import { type FileUpload, FileUploadRow } from './FileUploadRow';
import { getFileMimeType } from './getFileMimeType';
import { RedLink } from './RedLink';

type Props = {
  fileAttachments: readonly AttachedFile[];
  /**
   * Takes away the links for adding and deleting, while the rows of uploads keep their handlers.
   */
  editDisabled: boolean;
  onUpload: (files: FilePick[]) => void;
  /**
   * `attachmentId` is missing for a file that belongs to nothing yet, so `fileUploadId` is the one
   * to rely on.
   */
  onDelete: (file: { attachmentId?: string; fileUploadId: string }) => void;
  /** What was picked and isn't there yet. */
  uploads?: readonly FileUpload[];
  onRetry?: (uploadId: string) => void;
  onDrop?: (uploadId: string) => void;
};

/** The files of something that people write notes for, with a way to add and to delete them. */
export const AbsenceFileUpload = ({
  fileAttachments,
  editDisabled,
  onUpload,
  onDelete,
  uploads = [],
  onRetry,
  onDrop,
}: Props) => {
  const [isPicking, setIsPicking] = useState(false);
  const [problem, setProblem] = useState('');

  const add = async () => {
    // Disables the link, so that a second press can't open another picker.
    setIsPicking(true);
    try {
      const files = await pickFiles(kinds);
      // Nothing was picked: an earlier problem stays on the page, and `finally` still enables the
      // link.
      if (files.length === 0) return;
      // A file without a known size counts as 0 and passes.
      const count = files.filter(({ size = 0 }) => size > LARGEST_BYTES).length;
      // A pick without large files clears the message of the one before.
      setProblem(count > 0 ? t('{{count}} files were too big', { count }) : '');
      // One large file holds back the whole pick: of three files with one at 6 MB, none is
      // uploaded.
      if (count === 0) onUpload(files.map(withType));
    } catch (error) {
      // It may lie with an online service that can't be reached.
      log.error('File picking error: ', { message: String(error) });
      setProblem(t('The file could not be read. Please try again.'));
    } finally {
      setIsPicking(false);
    }
  };

  return (
    <View style={styles.list}>
      {!editDisabled && (
        <RedLink text={t('Add new file(s); max size 5MB')} disabled={isPicking} onPress={() => void add()} />
      )}
      {problem !== '' && <RowMessage message={problem} />}
      {fileAttachments.map((file) => (
        <AttachedFileRow
          key={file.uploadId}
          file={file}
          onDelete={
            editDisabled ? undefined : () => onDelete({ attachmentId: file.attachmentId, fileUploadId: file.uploadId })
          }
        />
      ))}
      {uploads.map((upload) => (
        <FileUploadRow
          key={upload.id}
          upload={upload}
          onRetry={() => onRetry?.(upload.id)}
          onDrop={() => onDrop?.(upload.id)}
        />
      ))}
    </View>
  );
};

/**
 * 5,242,880 bytes. A file of exactly this size still passes.
 */
const LARGEST_BYTES = 5 * 1024 * 1024;
/**
 * The types that the picker is asked for: those of the listed endings, and images of whatever
 * format.
 */
const kinds = [...['doc', 'docx', 'xls', 'xlsx', 'ppt', 'pptx', 'pdf', 'txt'].map(getFileMimeType), 'image/*'];

/** Some phones don't know the kind of a file, but its name tells it. */
const withType = (file: FilePick) =>
  file.type ? file : { ...file, type: getFileMimeType(file.name.split('.').at(-1)?.toLowerCase()) };

const styles = StyleSheet.create({ list: { paddingVertical: getResponsiveValue(12) } });
