import { act, waitFor } from '@testing-library/react-native';
import { GetMyUserAccess } from '#/core/access/operations.generated';
import { postOperation } from '#/core/api/postOperation';
import { now, setDate } from '#testing/clock';
import { tom, victor } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { restartAs, startAs } from '#testing/startAs';
import { startPhone } from '#testing/startPhone';
import { createBackend } from '../../../backend/createBackend';
import { sendSignedIn } from './getAccessToken';
import { useGetUser } from './useGetUser';

test('the person is loaded again on return to the foreground', async () => {
  const { result, backend, changeAppState } = renderHookOn(await restartAs(victor), useGetUser);
  await waitFor(() =>
    expect(result.current.userForContext).toMatchObject({ firstName: 'Victor', isSystemAdministrator: true }),
  );
  // Changed at the server alone, so the new name can only appear once the person has been asked
  // for again.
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

test('a phone whose clock is five minutes late goes on when its token has expired for the server', async () => {
  const minute = 60_000;
  setDate(now);
  // The server's clock is derived from the phone's at each call, so it stays five minutes ahead
  // whenever setDate moves the phone's.
  const backend = createBackend({ now: () => new Date(Date.now() + 5 * minute) });
  const { client, store, askedFor } = await startAs(tom, { backend });
  const variables = { now: '2026-03-04' };
  // Both ways to send a signed-in request, brought to the same shape. The client must go to the
  // network, or its cache could answer without a token.
  const ways = [
    () => client.query({ query: GetMyUserAccess.Document, variables, fetchPolicy: 'network-only' }),
    () =>
      sendSignedIn(store.getState, store.dispatch, (token) => postOperation(token, GetMyUserAccess, variables)).then(
        (data) => ({ data }),
      ),
  ];
  for (const [index, ask] of ways.entries()) {
    // The first round puts the phone 62 minutes after the start and the server 67, the second 124
    // and 129. So the token renewed in round one has aged as well.
    setDate(new Date(now.getTime() + (index + 1) * 62 * minute));
    expect((await ask()).data?.userAccess?.me?.user?.firstName).toBe('Tom');
    // One renewal a round: a second request for tokens within a round would break the count.
    expect(askedFor('/oauth2/token')).toHaveLength(index + 1);
  }
});
