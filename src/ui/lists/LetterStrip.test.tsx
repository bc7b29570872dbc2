/*
 * Plays touches and screen reader steps on one strip, whose state carries on from step to step, so
 * their order matters. All that was chosen is joined into a string, which shows repeated or
 * surplus calls too.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { LetterStrip } from './LetterStrip';

test('a finger chooses the letter below it, also where there is no room for each', () => {
  const onChoose = jest.fn();
  const { rerender } = render(<LetterStrip letters={['A', 'B', 'C', 'D']} onChoose={onChoose} />);
  const strip = screen.getByLabelText('Letter');
  const touch = (kind: string, locationY: number) => fireEvent(strip, kind, { nativeEvent: { locationY } });
  // Four letters of 16 make 64: 0 and 15 lie on A, 16 on B, 63 on D. 64 and -5 are past the ends
  // and choose nothing.
  touch('responderGrant', 0);
  touch('responderMove', 15);
  touch('responderMove', 16);
  touch('responderMove', 63);
  touch('responderMove', 64);
  touch('responderMove', -5);
  expect(onChoose.mock.calls.flat().join('')).toBe('ABD');

  onChoose.mockClear();
  // In half the height every second letter is drawn, A and C, yet each still has its 8 points: 17
  // lies on C.
  fireEvent(strip, 'layout', { nativeEvent: { layout: { height: 32 } } });
  touch('responderGrant', 17);
  expect(onChoose.mock.calls.flat().join('')).toBe('C');
  expect(screen.queryByText('D')).not.toBeOnTheScreen();

  fireEvent(strip, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  // D is the last letter, so the second step does nothing.
  fireEvent(strip, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(onChoose.mock.calls.flat().join('')).toBe('CD');

  // D was fourth; of two letters the second now counts as current, and one step back is A.
  rerender(<LetterStrip letters={['A', 'B']} onChoose={onChoose} />);
  fireEvent(strip, 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  expect(onChoose).toHaveBeenLastCalledWith('A');
});
