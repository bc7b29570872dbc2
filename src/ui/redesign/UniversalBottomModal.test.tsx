/*
 * Checks the bottom sheet's height, its dragging and its closing through the rendered screen.
 * `open` renders it with a mock owner and lets it rise, `drag` plays a pan gesture on the header,
 * and `height` reads the animated result. Time moves only through `settle`, so a test can look at
 * the state between a press and the end of the closing.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Dimensions, Text } from 'react-native';
import { GestureDetector, type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getAnimatedStyle } from 'react-native-reanimated';
import { HeaderValue } from './HeaderValue';
import { UniversalBottomModal } from './UniversalBottomModal';
import { MODAL_HEADER_HEIGHT } from './useAnimations';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTime(1000));

/**
 * The mocked `closeModal` does not change `isVisible`, so a test that wants the owner to react has
 * to call `setVisible` itself.
 */
const open = (props: { baseHeight?: number; onDone?: () => void; disabled?: boolean } = {}) => {
  const closeModal = jest.fn();
  const sheet = (isVisible: boolean) => (
    <UniversalBottomModal
      baseHeight={props.baseHeight}
      isVisible={isVisible}
      closeModal={closeModal}
      headerLeft={HeaderValue.exit()}
      headerMiddle={HeaderValue.title('Title')}
      headerRight={HeaderValue.done({ onDone: props.onDone ?? jest.fn(), disabled: props.disabled })}
    >
      {() => <Text>Body</Text>}
    </UniversalBottomModal>
  );
  const { rerender } = render(sheet(true));
  settle();
  return { closeModal, setVisible: (isVisible: boolean) => rerender(sheet(isVisible)) };
};

/**
 * The height comes from an animated style, so it is read through Reanimated's helper.
 */
const height = () => getAnimatedStyle(screen.getByTestId('sheet')).height;

/**
 * The distances are measured from the start of the gesture, not from the step before, and negative
 * ones go up. The end repeats the last distance, as a finger lifted there would.
 */
const drag = (...distances: number[]) => {
  fireGestureHandler<PanGesture>(getByGestureTestId('sheet-header'), [
    { state: State.BEGAN, translationY: 0 },
    { state: State.ACTIVE, translationY: 0 },
    ...distances.map((translationY) => ({ translationY })),
    { state: State.END, translationY: distances.at(-1) },
  ]);
  settle();
};

const highest = 0.9 * Dimensions.get('window').height;

// The second case asks for 10, less than the header's height, and the third for more than the
// window can give.
test.each([
  ['300 when nothing is said', undefined, 300],
  ['its header at least', 10, MODAL_HEADER_HEIGHT],
  ['nine tenths of the window at most', 5000, highest],
])('opens as high as %s', (_, baseHeight, expected) => {
  open({ baseHeight });
  expect(height()).toBe(expected);
});

test('follows a drag of its header within its bounds, and opens at its base height again', () => {
  const { setVisible, closeModal } = open();
  // From 300 the first step leads to 400. The second would go far beyond the upper bound and must
  // leave the height at 400, not move it to the bound.
  drag(-100, -5000);
  expect(height()).toBe(400);
  // This drag starts from the 400 left by the last one: 50 down gives 350, and the step of 5000 is
  // again without effect.
  drag(50, 5000);
  expect(height()).toBe(350);
  expect(closeModal).not.toHaveBeenCalled();

  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  settle();
  // The sheet has closed itself while the owner's `isVisible` was still true. It has to turn false
  // once before true can count as a new opening.
  setVisible(false);
  setVisible(true);
  settle();
  expect(height()).toBe(300);
});

test('only the header is there to be dragged', () => {
  open();
  // The query throws unless there is exactly one detector, so this also shows that no second area
  // can be dragged.
  const handle = within(screen.UNSAFE_getByType(GestureDetector));
  expect(handle.getByText('Title')).toBeOnTheScreen();
  expect(handle.queryByText('Body')).not.toBeOnTheScreen();
});

test('"Done" does its work once, then the owner hears that the sheet has gone', () => {
  const onDone = jest.fn();
  const { closeModal } = open({ onDone });
  fireEvent.press(screen.getByText('Done'));
  // Pressed again before any time passes, while the sheet is still closing.
  fireEvent.press(screen.getByText('Done'));
  expect(closeModal).not.toHaveBeenCalled();
  settle();
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(closeModal).toHaveBeenCalledTimes(1);
});

// The body must still be there after the wait, which shows that the press did not close the sheet
// either.
test('a disabled "Done" does nothing', () => {
  const onDone = jest.fn();
  open({ onDone, disabled: true });
  fireEvent.press(screen.getByText('Done'));
  settle();
  expect(onDone).not.toHaveBeenCalled();
  expect(screen.getByText('Body')).toBeOnTheScreen();
});
