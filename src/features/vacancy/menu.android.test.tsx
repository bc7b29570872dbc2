import { DrawerActions } from '@react-navigation/native';
import { act, configure, screen, waitFor } from '@testing-library/react-native';
import { dispatch } from '#/core/routes/navigationRef';
import { openVacancy } from '#/core/routes/openVacancy';
import { openAppAs, press } from '#testing/openAppAs';
import { alice } from '#testing/people';

// The drawer only slides in before people's eyes: here its content counts as hidden for ever.
configure({ defaultIncludeHiddenElements: true });

test('the menu leads from a saved vacancy to a new one', async () => {
  const { backend, store } = await openAppAs(alice);
  await screen.findByRole('button', { name: 'People' });
  act(() => void openVacancy(store, backend.find.vacancy(alice).id));
  await screen.findByLabelText('Title');
  act(() => dispatch(DrawerActions.openDrawer()));
  await press(screen.getByRole('button', { name: 'Absence & Vacancy' }));
  await press(screen.getAllByRole('button', { name: 'Create Vacancy' }).at(-1) as never);
  await waitFor(() => expect(store.getState().vacancy.creatingVacancy).toEqual({}));
  expect(screen.queryByLabelText('Title')).toBeNull();
});
