/*
 * Plays a list's loading states into `useGone` and checks which marked records it still hides.
 */
import { act, renderHook } from '@testing-library/react-native';
import { BehaviorSubject } from 'rxjs';
import { markGone, useGone } from './gone';

test('what has gone stays away until an answer comes that was asked for afterwards', () => {
  const loading = { loading: true };
  const failed = { loading: false, error: new Error('Offline') };
  const answered = { loading: false };
  const list = new BehaviorSubject<object>(loading);
  const { result } = renderHook(() => useGone(list as never));
  const see = (state: object) => act(() => list.next(state));

  // Marked after loading began with a count of 0, so the answer that follows may still contain it.
  act(() => markGone('Vacancy 5'));
  see(answered);
  expect([...result.current]).toEqual(['Vacancy 5']);
  see(loading);
  see(failed);
  expect([...result.current]).toEqual(['Vacancy 5']);
  see(loading);
  // This loading began with a count of 1, so its answer settles "Vacancy 5" but not this one.
  act(() => markGone('Vacancy 6'));
  see(answered);
  expect([...result.current]).toEqual(['Vacancy 6']);
});
