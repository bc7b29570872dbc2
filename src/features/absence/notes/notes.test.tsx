import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getDocumentAsync } from 'expo-document-picker';
import { isIos } from '#/core/platform';
import { inside } from '#/core/routes/openInShell';
import {
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import { userChangedRole } from '#/core/store/userChangedRole';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';

jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));

let leave = () => {};
afterEach(() => leave());

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

async function openNotes() {
  const form = isIos
    ? ([EMPLOYEE_CREATE_ABSENCE_ROUTE, EMPLOYEE_ABSENCE_MAIN_ROUTE] as const)
    : ([EMPLOYEE_ABSENCE_MAIN_ROUTE] as const);
  const phone = await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, inside(form, { editingAbsence: null }));
  // Ends the watch and the timers.
  leave = () => act(() => void phone.store.dispatch(userChangedRole()));
  await press(/^Notes/);
  await screen.findByLabelText('Notes to administrator');
  return phone;
}

async function pick(...files: [name: string, size?: number][]) {
  const assets = files.map(([name, size]) => ({ name, size, uri: `blob:${name}`, file: new Blob([name]) }));
  jest.mocked(getDocumentAsync).mockResolvedValueOnce({ canceled: false, assets } as never);
  const link = await screen.findByRole('button', { name: /^Add new file/ });
  await act(async () => void fireEvent.press(link));
}

const largest = 5 * 1024 * 1024;

test('a file that can’t be read, or is too big, keeps back all that were picked with it, until the next pick', async () => {
  const { backend } = await openNotes();
  const before = backend.district.all('FileUpload').length;
  jest.mocked(getDocumentAsync).mockRejectedValueOnce(new Error('Failed to read the selected document.'));
  await press(/^Add new file/);
  await screen.findByText(/^The file could not be read/);
  await pick(['small.pdf', 10], ['film.pdf', largest + 1]);
  await screen.findByText('1 files were too big');
  expect(screen.queryByText('small.pdf')).toBeNull();

  await pick(['large.pdf', largest], ['unknown.pdf']);
  await screen.findByRole('button', { name: 'Delete unknown.pdf' });
  expect(screen.queryByText(/too big/)).toBeNull();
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
  backend.control({ gone: false });
  await press('Try again');
  await press('Delete note.pdf');
  await waitFor(() => expect(screen.queryByText('note.pdf')).toBeNull());
});

test('while a file is on its way, the form says what it waits for', async () => {
  const { backend } = await openNotes();
  backend.control({ delay: 300 });
  await pick(['note.pdf', 10]);
  await press('Back');
  await screen.findByText('Uploading files...');
  await waitFor(() => expect(screen.queryByText('Uploading files...')).toBeNull());
});
