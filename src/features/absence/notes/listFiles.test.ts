/*
 * Runs listFiles once on a mix of saved, deleted and newly uploaded files and checks the name,
 * deletion state and error of those that remain.
 */
import { listFiles } from './listFiles';

const saved = (id: string) => ({
  id,
  fileUploadId: `upload ${id}`,
  fileUpload: { uploadedFileName: `${id}.pdf`, originalFileDownloadUrlSas: `https://files.test/${id}` },
});
const uploaded = (fileUploadId: string) => ({ fileUploadId, fileName: `${fileUploadId}.pdf` });

test('files are the saved ones without those deleted since, then the new ones, each once', () => {
  // File 1 is gone, file 2 is both saved and in the form but must appear once, and file 3 stays
  // listed while its deletion is pending.
  const fileAttachments = {
    formAttachments: [uploaded('upload 2'), uploaded('new')],
    deletedAttachments: [{ attachmentId: '1' }],
    pendingCreates: [],
    pendingDeletes: [{ attachmentId: '3' }],
  };
  const fileTransfers = { uploads: [], failedDeletes: [{ attachmentId: '2', error: new Error('Locked') }] };
  const files = listFiles([saved('1'), saved('2'), null, saved('3')], fileAttachments, fileTransfers);
  expect(files.map(({ name, isDeleting, error }) => [name, isDeleting, error])).toEqual([
    ['2.pdf', false, 'Locked'],
    ['3.pdf', true, undefined],
    ['new.pdf', false, undefined],
  ]);
});
