/*
 * Opens a `PopupMenu` twice on fake timers, leaving it first by the backdrop and then by an
 * option, and checks that only the option's handler runs.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { PopupMenu } from './PopupMenu';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Longer than the 300 ms of the closing animation, after which the menu's content is no longer
 * rendered.
 */
const settle = () => act(() => jest.advanceTimersByTime(1000));

test('an option closes the menu and does its work; a press beside it only closes it', () => {
  const handler = jest.fn();
  render(
    <PopupMenu
      options={[
        { text: 'Reassign', handler: jest.fn() },
        { text: 'Remove', handler },
      ]}
    >
      <Text>…</Text>
    </PopupMenu>,
  );
  fireEvent.press(screen.getByLabelText('More options'));
  fireEvent.press(screen.getByLabelText('Dismiss dialog'));
  settle();
  expect(screen.queryByText('Remove')).not.toBeOnTheScreen();
  expect(handler).not.toHaveBeenCalled();

  // The menu has closed once by now, so this also shows that it can be opened again.
  fireEvent.press(screen.getByLabelText('More options'));
  fireEvent.press(screen.getByText('Remove'));
  settle();
  expect(screen.queryByText('Remove')).not.toBeOnTheScreen();
  expect(handler).toHaveBeenCalledTimes(1);
});
