/*
 * Runs the rating hook for different people and counts the SaveAppRatingAttempt requests that
 * reach the backend. Each case triggers the prompt twice, so the one expected request also proves
 * that the second call stops at the flag set by the first.
 */
import { act } from '@testing-library/react-native';
import { updateUserAppRating } from '#/core/store/actions';
import { alice, sara } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import type { Phone } from '#testing/startPhone';
import { useAppRating } from './useAppRating';

test.each([
  ['a substitute once', sara, undefined, 1],
  ['nobody who was asked before', sara, ({ store }: Phone) => store.dispatch(updateUserAppRating()), 0],
  ['no administrator', alice, undefined, 0],
])('two accepts ask %s to rate the app', async (_, email, before, times) => {
  const { result, askedFor } = await renderHookAs(email, useAppRating, { before });
  await act(async () => {
    await result.current.triggerAppRating();
    await result.current.triggerAppRating();
  });
  expect(askedFor('SaveAppRatingAttempt')).toHaveLength(times);
});
