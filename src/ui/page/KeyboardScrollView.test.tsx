/*
 * Checks how far `KeyboardScrollView` scrolls when its content grows under an open keyboard.
 * Nothing is really laid out here, so places and sizes are fed in by hand.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, ScrollView, TextInput } from 'react-native';
import { KeyboardScrollView } from './KeyboardScrollView';

afterEach(() => jest.restoreAllMocks());

/** Something of this place and height in the window, which is 800 high with a keyboard from 500 on. */
const at = (y: number, height: number) =>
  ({ measureInWindow: (tell: (...box: number[]) => void) => tell(0, y, 375, height) }) as never;

test.each([
  ['the line that a note has grown by above the keyboard', 480, 40, 20],
  ['the place in a long note where one writes', 300, 400, 20],
  ['a field that has room where it is', 200, 40, undefined],
])('keeps %s', (_, y, height, scrolled) => {
  // Spied on before the render, because the component adds its listeners as it mounts.
  const listen = jest.spyOn(Keyboard, 'addListener');
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(null as never);
  render(<KeyboardScrollView testID="page" />);
  const { instance } = screen.UNSAFE_getByType(ScrollView);
  instance.getNativeScrollRef = () => at(0, 800);
  instance.scrollTo = jest.fn();
  const resize = (contentHeight: number) =>
    fireEvent(screen.getByTestId('page'), 'contentSizeChange', 375, contentHeight);
  resize(1000);
  const [, show] = listen.mock.calls.find(([event]) => event === 'keyboardDidShow') ?? [];
  act(() => show?.({ endCoordinates: { screenY: 500 } } as never));
  // The keyboard covers 800 - 500 = 300, and the spacer of that height counts as no growth.
  resize(1300);

  focused.mockReturnValue(at(y, height));
  // Growth of 20: the first row lacks 480 + 40 - 500 = 20, the second lacks 200 but moves by 20,
  // the third ends at 240.
  resize(1320);
  expect(instance.scrollTo.mock.calls).toEqual(scrolled ? [[{ y: scrolled }]] : []);
});
