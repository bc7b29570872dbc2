/*
 * Opens rows through their "Show actions" button, as a screen reader would, and reads which
 * actions are drawn. A row draws them only while it is aside, so their text tells whether it is
 * open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { GestureDetector, State } from 'react-native-gesture-handler';
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils';
import { closeSwipedRow, SwipeRow } from './SwipeRow';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Longer than the 250 ms of the slide: a closing row drops its actions only when that has ended.
 */
const settle = () => act(() => jest.advanceTimersByTime(1000));
/**
 * The index counts closed rows only, as the button of an open one is called "Hide actions".
 */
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
  // Monday is open now, so the first closed row is Tuesday; opening it must close Monday.
  openRow(0);
  expect(shown()).toEqual(['Cancel Tuesday']);
  act(closeSwipedRow);
  settle();
  expect(shown()).toEqual([]);
});

test('an open row stays open while the finger has hardly moved it', () => {
  render(
    <SwipeRow threshold={40} renderActions={() => <Text>Cancel</Text>}>
      <Text>Monday</Text>
    </SwipeRow>,
  );
  openRow(0);
  // The row moves a third as far as the finger: without speed, 30 counts as 10, short of the 40
  // that would close it.
  act(() =>
    fireGestureHandler(screen.UNSAFE_getByType(GestureDetector).props.gesture, [
      { state: State.BEGAN, translationX: 0 },
      { state: State.ACTIVE, translationX: 0 },
      { state: State.END, translationX: 30 },
    ]),
  );
  settle();
  expect(shown()).toEqual(['Cancel']);
});
