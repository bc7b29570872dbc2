/*
 * Runs the whole app as one user and checks how the drawer menu starts a new vacancy while a saved
 * one is in the store. An untouched vacancy is dropped at once; a changed one is dropped only
 * after the alert is answered.
 */
import { DrawerActions } from '@react-navigation/native';
import { act, configure, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { dispatch, navigate } from '#/core/routes/navigationRef';
import { openVacancy } from '#/core/routes/openVacancy';
import { ADMIN_HOME_ROUTE } from '#/core/routes/routeNames';
import { openAppAs, press } from '#testing/openAppAs';
import { alice } from '#testing/people';

// The drawer only slides in before people's eyes: here its content counts as hidden for ever.
configure({ defaultIncludeHiddenElements: true });

/**
 * Returns a reader instead of a snapshot, so each call sees the store as it is then.
 */
async function openSaved() {
  const { backend, store } = await openAppAs(alice);
  await screen.findByRole('button', { name: 'People' });
  act(() => void openVacancy(store, backend.find.vacancy(alice).id));
  await screen.findByLabelText('Title');
  return () => store.getState().vacancy.creatingVacancy;
}

async function pressCreateVacancy() {
  act(() => dispatch(DrawerActions.openDrawer()));
  // The entry may be missing until its menu section is pressed, and pressing an open section could
  // fold it.
  if (!screen.queryByRole('button', { name: 'Create Vacancy' })) {
    await press(screen.getByRole('button', { name: 'Absence & Vacancy' }));
  }
  await press(screen.getAllByRole('button', { name: 'Create Vacancy' }).at(-1) as never);
}

test('the menu leads from a saved vacancy to a new one', async () => {
  const form = await openSaved();
  await pressCreateVacancy();
  await waitFor(() => expect(form()).toEqual({}));
  expect(screen.queryByLabelText('Title')).not.toBeOnTheScreen();
});

test('whoever left a saved vacancy half changed is asked at the first press for a new one', async () => {
  const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const form = await openSaved();
  fireEvent.changeText(screen.getByLabelText('Title'), 'Chess club');
  act(() => navigate(ADMIN_HOME_ROUTE));
  // Going home keeps the draft and asks nothing; the question comes with the new vacancy.
  expect(ask).not.toHaveBeenCalled();
  await pressCreateVacancy();
  expect(ask).toHaveBeenCalledTimes(1);
  expect(form().VACANCY_TITLE).toBe('Chess club');
  // The third argument of `Alert.alert` is the button list; index 1 presses the second button,
  // which agrees to leave.
  act(() => ask.mock.lastCall?.[2]?.[1]?.onPress?.());
  await waitFor(() => expect(form()).toEqual({}));
  expect(screen.queryByLabelText('Title')).not.toBeOnTheScreen();
});
