import { act } from '@testing-library/react-native';
import { fakeServer } from '#/core/api/fakeServer';
import { UserInterfaceType } from '#/core/constants/interface';
import { answerTo, renderWithSession } from '#/core/session/renderWithSession';
import { useAppRating } from './useAppRating';

test.each([
  ['a substitute once', { interfaceType: UserInterfaceType.SUBSTITUTE_TYPE }, 1],
  ['nobody who was asked before', { interfaceType: UserInterfaceType.SUBSTITUTE_TYPE, hasRatedApp: true }, 0],
  ['no administrator', { interfaceType: UserInterfaceType.ADMIN_TYPE }, 0],
])('two accepts ask %s to rate the app', async (_, user, times) => {
  const requests = fakeServer((request) => answerTo(request, { user: { attemptAppRating: { id: '1' } } }));
  const { result } = renderWithSession(useAppRating, { user });
  await act(async () => {
    await result.current.triggerAppRating();
    await result.current.triggerAppRating();
  });
  expect(requests).toHaveLength(times);
});
