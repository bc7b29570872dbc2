import { act, waitFor } from '@testing-library/react-native';
import { victor } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { restartAs } from '#testing/startAs';
import { startPhone } from '#testing/startPhone';
import { useGetUser } from './useGetUser';

test('the person is loaded again on return to the foreground', async () => {
  const { result, backend, changeAppState } = renderHookOn(await restartAs(victor), useGetUser);
  await waitFor(() =>
    expect(result.current.userForContext).toMatchObject({ firstName: 'Victor', isSystemAdministrator: true }),
  );
  backend.find.user(victor).firstName = 'Viktor';
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(result.current.userForContext?.firstName).toBe('Viktor'));
});

test('nobody is loaded while signed out', async () => {
  const { result, changeAppState, asked } = renderHookOn(startPhone(), useGetUser);
  await act(async () => changeAppState('active'));
  expect(result.current.userForContext).toBeUndefined();
  expect(asked).toEqual([]);
});
