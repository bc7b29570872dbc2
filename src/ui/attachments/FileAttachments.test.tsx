/*
 * Follows a download from the press to its end, with the device functions mocked so that the test
 * decides when it proceeds, finishes or fails. A list that is open again, with its rows enabled,
 * is the sign that the download is over.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { askToStoreFiles, downloadFile } from '#/device/files';
import type { Download } from '#/device/files/Download';
import { FileAttachments } from './FileAttachments';

jest.mock('#/device/files', () => ({ askToStoreFiles: jest.fn(), downloadFile: jest.fn() }));
const ask = jest.mocked(askToStoreFiles);
const downloading = jest.mocked(downloadFile);

/**
 * One name has two dots and the other has no ending.
 */
const attachments = ['Plan.final.pdf', 'Seating'].map((uploadedFileName) => ({
  id: uploadedFileName,
  fileUpload: { uploadedFileName, originalFileDownloadUrl: `https://files.test/${uploadedFileName}` },
}));
/**
 * How many rows can be pressed.
 */
const open = () => screen.getAllByRole('button').filter(({ props }) => !props.accessibilityState?.disabled).length;

beforeEach(() => {
  // This drops the mocked answers too, so the consent has to be given anew after it.
  jest.resetAllMocks();
  ask.mockResolvedValue(true);
});

test('a press closes the list at once, until the file is there', async () => {
  let download: Download | undefined;
  let finish = () => {};
  // Keeps what the list passed in, to report progress by hand, and leaves the promise open until
  // `finish` is called.
  downloading.mockImplementation((started) => {
    download = started;
    return new Promise((resolve) => {
      finish = resolve;
    });
  });
  // The null entry gets no row, hence the count of 2 at the end.
  render(<FileAttachments attachments={[...attachments, null]} />);
  fireEvent.press(screen.getByText('Plan.final.pdf'));
  expect(open()).toBe(0);

  // Has to be without effect, as the first download still runs.
  fireEvent.press(screen.getByText('Seating'));
  await waitFor(() => expect(downloading).toHaveBeenCalledTimes(1));
  expect(download).toMatchObject({
    fileName: 'Plan.final.pdf',
    url: 'https://files.test/Plan.final.pdf',
    mimeType: 'application/pdf',
  });

  // 5 of 8 is 62.5 percent, rounded to 63.
  act(() => download?.onProgress(5, 8));
  expect(screen.getByLabelText('Plan.final.pdf')).toHaveAccessibilityValue({ now: 63 });
  // With a total of -1 no share can be worked out, and the progress goes back to 0.
  act(() => download?.onProgress(5, -1));
  expect(screen.getByLabelText('Plan.final.pdf')).toHaveAccessibilityValue({ now: 0 });
  await act(async () => finish());
  expect(open()).toBe(2);
});

test.each([
  ['the download fails', () => downloading.mockRejectedValue(new Error('The server answered 404'))],
  ['storing files is refused', () => ask.mockResolvedValue(false)],
])('the list opens again when %s', async (_name, prepare) => {
  prepare();
  render(<FileAttachments attachments={attachments} />);
  fireEvent.press(screen.getByText('Seating'));
  await waitFor(() => expect(open()).toBe(2));
});
