/*
 * Drives the notes page of the absence form against a test backend, with the system's document
 * picker mocked. Each test opens the notes, picks files and then looks at the screen, and some
 * also at what the backend stored. The backend can be cut off or slowed down to show failed and
 * running uploads.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getDocumentAsync } from 'expo-document-picker';
import { userChangedRole } from '#/core/store/userChangedRole';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { tom } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';

// Jest lifts this call above the imports, so the page gets the mocked picker as well.
jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));

/**
 * Does nothing until a form was opened, so the cleanup also works after a test that failed before
 * that.
 */
let leave = () => {};
afterEach(() => leave());

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

/** Opens the notes of a new absence, or of a saved one. */
async function openNotes({ backend, absenceId }: { backend?: Backend; absenceId?: string } = {}) {
  const phone = await openAbsenceForm(absenceId, { backend });
  // Ends the watch and the timers.
  leave = () => act(() => void phone.store.dispatch(userChangedRole()));
  await press(/^Notes/);
  await screen.findByLabelText('Notes to administrator');
  return phone;
}

async function pick(...files: [name: string, size?: number][]) {
  const assets = files.map(([name, size]) => ({ name, size, uri: `blob:${name}`, file: new File([name], name) }));
  // Answers a single pick, so each call of this helper sets up its own.
  jest.mocked(getDocumentAsync).mockResolvedValueOnce({ canceled: false, assets } as never);
  const link = await screen.findByRole('button', { name: /^Add new file/ });
  await act(async () => void fireEvent.press(link));
}

/**
 * This size is still accepted; one byte more is too big.
 */
const largest = 5 * 1024 * 1024;

test('a file that can’t be read, or is too big, keeps back all that were picked with it, until the next pick', async () => {
  const { backend } = await openNotes();
  const before = backend.district.all('FileUpload').length;
  jest.mocked(getDocumentAsync).mockRejectedValueOnce(new Error('Failed to read the selected document.'));
  await press(/^Add new file/);
  await screen.findByText(/^The file could not be read/);
  await pick(['small.pdf', 10], ['film.pdf', largest + 1]);
  await screen.findByText('1 files were too big');
  expect(screen.queryByText('small.pdf')).not.toBeOnTheScreen();

  // A file whose size the picker doesn't tell is let through.
  await pick(['large.pdf', largest], ['unknown.pdf']);
  await screen.findByRole('button', { name: 'Delete unknown.pdf' });
  expect(screen.queryByText(/too big/)).not.toBeOnTheScreen();
  // Only the two files of the last pick arrived. The small one was held back together with the
  // film.
  expect(backend.district.all('FileUpload')).toHaveLength(before + 2);
});

test('a file that did not get there says so and can be sent again, also after a look at the form', async () => {
  const { backend } = await openNotes();
  backend.control({ gone: true });
  await pick(['note.pdf', 10]);
  await screen.findByText(/^Your device is offline/);
  await press('Back');
  await screen.findByText('A file could not be uploaded.');
  await press(/^Notes/);
  // The connection has to be back before the retry, or it would fail like the first try.
  backend.control({ gone: false });
  await press('Try again');
  await press('Delete note.pdf');
  await waitFor(() => expect(screen.queryByText('note.pdf')).not.toBeOnTheScreen());
});

test('while a file is on its way, the form says what it waits for', async () => {
  const { backend } = await openNotes();
  // Keeps the upload running long enough for the form to be seen waiting.
  backend.control({ delay: 300 });
  await pick(['note.pdf', 10]);
  await press('Back');
  await screen.findByText('Uploading files...');
  await waitFor(() => expect(screen.queryByText('Uploading files...')).not.toBeOnTheScreen());
});

test.each([
  ['is found', false],
  ['is found by the next try', true],
])('a file of a saved absence that got there without an answer %s, and is attached once', async (_, isGone) => {
  const backend = startBackend();
  const absence = backend.find.absence(tom);
  const before = absence.fileAttachments.length;
  await openNotes({ backend, absenceId: absence.id });
  // Taken before the replacement below, which calls it and would otherwise call itself.
  const { fetch } = backend;
  backend.fetch = async (address, init) => {
    // The backend handles the request first and its answer is thrown away afterwards, so the file
    // is there although the phone sees a failure. The replacement stays for the rest of the test,
    // so no upload request gets an answer.
    const answer = await fetch(address, init);
    if (!String(address).includes('AbsenceFileUpload')) return answer;
    if (isGone) backend.control({ gone: true });
    throw new TypeError('Failed to fetch');
  };
  await pick(['note.pdf', 10]);
  if (isGone) {
    await screen.findByText(/^Your device is offline/);
    backend.control({ gone: false });
    await press('Try again');
  }
  // The query by role fails on two matches, so a file listed twice would stop the test here.
  await press('Delete note.pdf');
  await waitFor(() => expect(screen.queryByText('note.pdf')).not.toBeOnTheScreen());
  // One deletion brings the count back to where it was, which shows that the file had been
  // attached just once.
  expect(absence.fileAttachments).toHaveLength(before);
});
