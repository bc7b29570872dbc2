import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { closeSwipedRow, SwipeRow } from './SwipeRow';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTime(1000));
const openRow = (index: number) => {
  const closed = screen.getAllByRole('button', { name: 'Show actions' })[index];
  if (closed) fireEvent.press(closed);
  settle();
};
const shown = () => screen.queryAllByText(/^Cancel/).map(({ props }) => props.children);

test('one row at a time shows its actions, until the list moves', () => {
  render(
    <View>
      {['Monday', 'Tuesday'].map((day) => (
        <SwipeRow key={day} renderActions={() => <Text>{`Cancel ${day}`}</Text>}>
          <Text>{day}</Text>
        </SwipeRow>
      ))}
    </View>,
  );
  openRow(0);
  expect(shown()).toEqual(['Cancel Monday']);
  openRow(0);
  expect(shown()).toEqual(['Cancel Tuesday']);
  act(closeSwipedRow);
  settle();
  expect(shown()).toEqual([]);
});
