/*
 * Follows Android downloads through a faked native module, which answers one prepared state for
 * each time it is asked.
 */
import { requireNativeModule } from 'expo';
import { downloadFile } from './index.android';

jest.mock('expo', () => ({ requireNativeModule: jest.fn() }));

const RUNNING = { status: 2, reason: 0, received: 5, expected: 8 };

const download = async (...states: unknown[]) => {
  const startDownload = jest.fn().mockResolvedValue(7);
  const readDownload = jest.fn();
  for (const state of states) readDownload.mockResolvedValueOnce(state);
  jest.mocked(requireNativeModule).mockReturnValue({ startDownload, readDownload });
  const onProgress = jest.fn();
  // The slash becomes "_" and the leading dots go, so the system is handed "_Plan.pdf".
  const file = { url: 'https://files.test/1', fileName: '../Plan.pdf', mimeType: 'application/pdf', onProgress };
  await downloadFile(file);
  expect(startDownload).toHaveBeenCalledWith(file.url, '_Plan.pdf', file.mimeType);
  return onProgress.mock.calls;
};

test('a download is followed until it is there, or until somebody stops it', async () => {
  // Only the running state reaches `onProgress`: success, like a download that is gone, ends the
  // loop before it reports.
  expect(await download(RUNNING, { ...RUNNING, status: 8 })).toEqual([[5, 8]]);
  expect(await download(RUNNING, null)).toEqual([[5, 8]]);
});

test('a download that the system gives up has failed', async () => {
  // The reason must show in the error's message.
  await expect(download({ ...RUNNING, status: 16, reason: 404 })).rejects.toThrow('404');
});
