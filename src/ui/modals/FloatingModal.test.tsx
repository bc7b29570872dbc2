/*
 * Runs `FloatingModal` on fake timers to check when its owner is told of a close and when not.
 * `open` renders it and returns the `onClose` mock with the means to change `isOpen` or unmount;
 * `pass` then moves the animations on, inside `act`, so that the state they set is rendered.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal, Text } from 'react-native';
import { FloatingModal } from './FloatingModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const open = (props: { disableBackdropClick?: boolean } = {}) => {
  const onClose = jest.fn();
  const dialog = (isOpen: boolean) => (
    <FloatingModal label="Notice" isOpen={isOpen} onClose={onClose} {...props}>
      {(closeModal) => (
        <>
          <Text onPress={() => closeModal()}>Close</Text>
          <Text onPress={() => closeModal(true)}>Hide</Text>
        </>
      )}
    </FloatingModal>
  );
  const { rerender, unmount } = render(dialog(true));
  // Lets the opening animation of 300 ms end before a test acts.
  pass(1000);
  return { onClose, setOpen: (isOpen: boolean) => rerender(dialog(isOpen)), unmount };
};

/**
 * This button is rendered only while the window has an `onDismiss`, so null here means that
 * nothing beside the content closes it.
 */
const backdrop = () => screen.queryByRole('button', { name: 'Dismiss dialog' });

test.each([
  ['its own button', () => screen.getByText('Close')],
  ['a press beside it', () => backdrop()],
])('the owner hears once of a close by %s, when the dialog has gone', (_, control) => {
  const { onClose } = open();
  fireEvent.press(control() ?? screen.root);
  pass(200);
  // After 200 of the 300 ms the dialog is still fading, and the owner must not have heard yet.
  expect(onClose).not.toHaveBeenCalled();
  pass(1000);
  expect(screen.queryByText('Close')).not.toBeOnTheScreen();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('the owner hears of a close also when the dialog is dropped on its way out', () => {
  const { onClose, unmount } = open();
  fireEvent.press(screen.getByText('Close'));
  unmount();
  // No time has passed since the press: the report comes from the unmounting itself, not from the
  // end of the animation.
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a dialog that only hides tells nobody, and takes no more presses', () => {
  const { onClose } = open();
  fireEvent.press(screen.getByText('Hide'));
  // The second press and the back button come while the dialog is fading out; if either counted,
  // `onClose` would be called.
  fireEvent.press(screen.getByText('Close'));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  pass(1000);
  expect(screen.queryByText('Hide')).not.toBeOnTheScreen();
  expect(onClose).not.toHaveBeenCalled();
});

test('closed and opened again by its owner before it had gone, it stays', () => {
  const { onClose, setOpen } = open();
  fireEvent.press(screen.getByText('Close'));
  setOpen(false);
  setOpen(true);
  pass(1000);
  expect(screen.getByText('Close')).toBeOnTheScreen();
  setOpen(false);
  pass(1000);
  // The last close came from the owner through `isOpen`, and `onClose` is only for closes that
  // began in the dialog.
  expect(onClose).not.toHaveBeenCalled();
});

test('a dialog that must be answered has nothing to press beside it', () => {
  open({ disableBackdropClick: true });
  expect(backdrop()).not.toBeOnTheScreen();
});
