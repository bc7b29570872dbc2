/*
 * Drives the form through its screens: replacing a changed absence, saving while the question
 * stands, deleting, and trying again after a failed load. The first three tests begin with
 * askForAnother, which leaves the first absence open with an unsaved note after the second was
 * asked for and turned down. A test that wants the second has to ask for it again.
 */
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { useGone } from '#/core/api/gone';
import { openAbsence } from '#/core/routes/openAbsence';
import { userChangedRole } from '#/core/store/userChangedRole';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { tom } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';

const today = '2026-03-04';

/**
 * Does nothing until a form has been opened, so it can be called after each test in any case.
 */
let leave = () => {};
afterEach(() => leave());

async function open(options?: PersonOptions) {
  const phone = await openAbsenceForm(null, options);
  // Ends the watch and the timers.
  leave = () => act(() => void phone.store.dispatch(userChangedRole()));
  return phone;
}

const press = async (text: string | RegExp) => fireEvent.press(await screen.findByText(text));

/** Changes one absence, then asks for another. */
async function askForAnother() {
  const { store, backend } = await open();
  // Dates written this way sort as text in the order of time, so '2026-03-05' is greater than
  // '2026-03-04'.
  const isToCome = ({ details }: { details: { startDate: string }[] }) => details.every((day) => day.startDate > today);
  // The district has to hold two such absences of this person, or the second is undefined.
  const [first, second] = backend.district
    .where('Absence', { employeeId: backend.find.member(tom).id })
    .filter(isToCome);
  await screen.findByText('Create Absence');
  act(() => openAbsence(store, { absenceId: first.id }));
  await screen.findByText('Edit Absence');
  await press('Notes');
  fireEvent.changeText(await screen.findByLabelText('Notes to administrator'), 'Back tomorrow');

  act(() => openAbsence(store, { absenceId: second.id }));
  await screen.findByText('Editing this absence will discard your current changes.');
  await press('View changes');
  // Viewing the changes is a cancel, so the state has to come back to loaded with the note still
  // there.
  await waitFor(() => expect(store.getState().absenceV2?.type).toBe('loaded'));
  expect(screen.getByDisplayValue('Back tomorrow')).toBeOnTheScreen();
  return { store, backend, first, second };
}

test('another absence takes the place of changes only when the person agrees', async () => {
  const { store, second } = await askForAnother();
  act(() => openAbsence(store, { absenceId: second.id }));
  await press('Continue');
  await screen.findByText('Edit Absence');
  expect(store.getState().absenceV2).toMatchObject({ serverData: { absence: { id: second.id } } });
});

test('changes that are saved while the question stands give way without an answer', async () => {
  const { store, backend, second } = await askForAnother();
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  // The delay keeps the save running while the second absence is asked for.
  backend.control({ delay: 300 });
  await press('Save changes');
  act(() => openAbsence(store, { absenceId: second.id }));
  await screen.findByText('Are you sure?');
  // Nobody presses Continue here: the end of the save alone has to let the second absence load.
  await waitFor(() =>
    expect(store.getState().absenceV2).toMatchObject({ type: 'loaded', serverData: { absence: { id: second.id } } }),
  );
});

test('a deleted absence leaves the lists, and not the one that was to take its place', async () => {
  // Watches from before the deletion what is marked as gone.
  const { result: gone } = renderHook(() => useGone());
  const { first } = await askForAnother();
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  for (const text of ['Discard changes', 'Delete absence', 'Yes']) await press(text);
  // The whole list is compared, so a mark on the second absence would fail the test as well.
  await waitFor(() => expect([...gone.current]).toEqual([`Absence ${first.id}`]));
});

test('an absence that could not be loaded is asked for again', async () => {
  // The text of the failure has to reach the screen before the retry brings up the form.
  await open({ control: { fail: { operation: 'GetAdditionalDataForAbsenceCreate', text: 'Under repair' } } });
  await screen.findByText('Under repair');
  await press('Try again');
  await screen.findByText('Date');
});
