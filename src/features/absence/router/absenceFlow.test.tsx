import { act, fireEvent, screen } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { openAbsence } from '#/core/routes/openAbsence';
import { inside } from '#/core/routes/openInShell';
import {
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import { userChangedRole } from '#/core/store/userChangedRole';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';

const today = '2026-03-04';

let leave = () => {};
afterEach(() => leave());

async function open(options?: PersonOptions) {
  const form = isIos
    ? ([EMPLOYEE_CREATE_ABSENCE_ROUTE, EMPLOYEE_ABSENCE_MAIN_ROUTE] as const)
    : ([EMPLOYEE_ABSENCE_MAIN_ROUTE] as const);
  const phone = await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, inside(form, { editingAbsence: null }), options);
  // Ends the watch and the timers.
  leave = () => act(() => void phone.store.dispatch(userChangedRole()));
  return phone;
}

const press = async (text: string | RegExp) => fireEvent.press(await screen.findByText(text));

test('another absence takes the place of changes only when the person agrees', async () => {
  const { store, backend } = await open();
  const isToCome = ({ details }: { details: { startDate: string }[] }) => details.every((day) => day.startDate > today);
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
  expect(await screen.findByDisplayValue('Back tomorrow')).toBeTruthy();

  act(() => openAbsence(store, { absenceId: second.id }));
  await press('Continue');
  await screen.findByText('Edit Absence');
  expect(store.getState().absenceV2).toMatchObject({ serverData: { absence: { id: second.id } } });
});

test('an absence that could not be loaded is asked for again', async () => {
  await open({ control: { fail: { operation: 'GetAdditionalDataForAbsenceCreate', text: 'Under repair' } } });
  await screen.findByText('Under repair');
  await press('Try again');
  await screen.findByText('Date');
});
