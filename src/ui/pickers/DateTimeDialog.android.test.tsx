/*
 * Draws `DateTimeDialog` over a mocked native picker and plays the user by calling the callbacks
 * that were given to `open`. The tests hold to one rule: an answer is reported once at most, and
 * none after the screen is gone.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { act, render } from '@testing-library/react-native';
import { DateTimeDialog } from './DateTimeDialog';

const dialog = () => jest.mocked(DateTimePickerAndroid.open).mock.lastCall?.[0];
const dismiss = jest.mocked(DateTimePickerAndroid.dismiss);

const value = new Date(2027, 5, 10, 12);
const picked = new Date(2027, 5, 11, 12);
const onAnswer = jest.fn();
beforeEach(() => jest.clearAllMocks());

test('answers once, and tells a dismissal from a day', () => {
  const { unmount } = render(<DateTimeDialog mode="date" value={value} minimumDate={value} onAnswer={onAnswer} />);
  expect(dialog()).toMatchObject({ value, minimumDate: value });
  act(() => dialog()?.onDismiss?.());
  // The dismissal has already ended the wait, so this later day is dropped.
  act(() => dialog()?.onValueChange?.({ nativeEvent: { timestamp: 0, utcOffset: 0 } }, picked));
  expect(onAnswer.mock.calls).toEqual([[{ type: 'dismissed' }]]);
  unmount();
  // Once answered there is no dialog left to close, so unmounting leaves the picker alone.
  expect(dismiss).not.toHaveBeenCalled();
});

test('offers every time of day, whatever the first day is', () => {
  render(<DateTimeDialog mode="time" value={value} minimumDate={value} onAnswer={onAnswer} />);
  expect(dialog()?.minimumDate).toBeUndefined();
  act(() => dialog()?.onValueChange?.({ nativeEvent: { timestamp: 0, utcOffset: 0 } }, picked));
  expect(onAnswer.mock.calls).toEqual([[{ type: 'set', date: picked }]]);
});

test('goes with the screen that asked, without an answer', () => {
  render(<DateTimeDialog mode="date" value={value} onAnswer={onAnswer} />).unmount();
  expect(dismiss).toHaveBeenCalledWith('date');
  // Unmounting ended the wait before it could be answered, so a dismissal that the picker still
  // reports goes nowhere.
  act(() => dialog()?.onDismiss?.());
  expect(onAnswer).not.toHaveBeenCalled();
});
