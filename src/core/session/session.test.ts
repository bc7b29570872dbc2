import { act, waitFor } from '@testing-library/react-native';
import { selectOrgUserAction } from '#/core/store/actions';
import { victor } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { restartAs } from '#testing/startAs';
import { startPhone } from '#testing/startPhone';
import type { OrgUser } from './person';
import { useDataDogContext } from './useDataDogContext';
import { useGetUser } from './useGetUser';

test('the person is loaded again on return to the foreground, and reported when the record changes', async () => {
  const report = jest.fn();
  const phone = await restartAs(victor);
  const select = (orgId: string) => act(() => void phone.store.dispatch(selectOrgUserAction({ orgId } as OrgUser)));
  select('10');
  const { result, backend, changeAppState } = renderHookOn(phone, () => {
    const user = useGetUser();
    useDataDogContext(user.data, report);
    return user;
  });
  await waitFor(() =>
    expect(result.current.userForContext).toMatchObject({ firstName: 'Victor', isSystemAdministrator: true }),
  );
  const record = backend.find.user(victor);
  const person = { id: record.id, email: victor };
  expect(report.mock.calls).toEqual([[{ ...person, extraInfo: { orgId: '10' } }]]);

  select('20');
  expect(report).toHaveBeenCalledTimes(1);

  record.firstName = 'Viktor';
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(result.current.userForContext?.firstName).toBe('Viktor'));
  expect(report).toHaveBeenLastCalledWith({ ...person, extraInfo: { orgId: '20' } });
  expect(report).toHaveBeenCalledTimes(2);
});

test('nobody is loaded while signed out', async () => {
  const { result, changeAppState, asked } = renderHookOn(startPhone(), useGetUser);
  await act(async () => changeAppState('active'));
  expect(result.current.userForContext).toBeUndefined();
  expect(asked).toEqual([]);
});
