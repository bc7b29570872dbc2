/*
 * Checks how `LoadingModal` takes turns with a `FloatingModal` on the same page. `shown` gives a
 * pair, whether the question and whether the spinner is there, and `rerender` plays the page going
 * from asking to writing.
 */
import { act, render, screen } from '@testing-library/react-native';
import { ActivityIndicator, Text } from 'react-native';
import { FloatingModal } from './FloatingModal';
import { LoadingModal, type LoadingModalStatus } from './LoadingModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/** One window goes, then the next one comes. */
const settle = () => {
  // Two separate steps, because the second window's animation starts only after the first one's
  // end has been rendered.
  pass(1000);
  pass(1000);
};

test('it comes after the dialog that started the write, and a quick success is told without it', () => {
  const onSuccess = jest.fn();
  const shown = () => [screen.queryByText('Sure?') !== null, screen.UNSAFE_queryByType(ActivityIndicator) !== null];
  const page = (isAsking: boolean, status: LoadingModalStatus) => (
    <>
      <FloatingModal label="Question" isOpen={isAsking}>
        {() => <Text>Sure?</Text>}
      </FloatingModal>
      <LoadingModal status={status} onSuccess={onSuccess} />
    </>
  );
  const { rerender } = render(page(true, 'idle'));
  settle();
  rerender(page(false, 'loading'));
  pass(100);
  // The question is still fading after 100 ms, so the spinner waits although the status is already
  // `loading`.
  expect(shown()).toEqual([true, false]);
  settle();
  expect(shown()).toEqual([false, true]);

  rerender(page(true, 'idle'));
  settle();
  rerender(page(false, 'loading'));
  rerender(page(false, 'success'));
  // No timer has run since `loading`: the spinner never got its turn, so there is no closing
  // animation to wait for and success is told at once.
  expect(onSuccess).toHaveBeenCalledTimes(1);
});
