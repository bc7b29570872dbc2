import { act, renderHook } from '@testing-library/react-native';
import { useToday } from './useToday';

test('a page that stays in front all night, and the next one, know each new day', () => {
  jest.useFakeTimers({ now: new Date('2027-03-08T23:59:00') });
  const { result } = renderHook(useToday);
  const days = [2, 24 * 60].map((minutes) => {
    act(() => jest.advanceTimersByTime(minutes * 60_000));
    return result.current;
  });
  expect(days).toEqual(['2027-03-09', '2027-03-10']);
});
