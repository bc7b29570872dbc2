import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { PopupMenu } from './PopupMenu';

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
  fireEvent.press(screen.getByLabelText('Close'));
  expect(screen.queryByText('Remove')).toBeNull();
  expect(handler).not.toHaveBeenCalled();

  fireEvent.press(screen.getByLabelText('More options'));
  fireEvent.press(screen.getByText('Remove'));
  expect(screen.queryByText('Remove')).toBeNull();
  expect(handler).toHaveBeenCalledTimes(1);
});
