/*
 * Renders the picker under fake timers, types into the fields found by their labels, and checks
 * what they display and what is handed back. `open` lets the sheet settle before a test acts on
 * it, and the tests that close it settle again before they expect `onClose`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AbsenceTimePicker } from './AbsenceTimePicker';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTime(1000));

const open = (minutesFromMidnight: number) => {
  const value = { minutesFromMidnight };
  const setValue = jest.fn();
  const onClose = jest.fn();
  render(<AbsenceTimePicker title="Start time" value={value} setValue={setValue} onClose={onClose} />);
  settle();
  return { value, setValue, onClose };
};

/**
 * Each text is a change of its own, so `'1', '13'` is a 3 typed after a 1. The field stays focused
 * until the caller blurs it.
 */
const type = (label: string, ...texts: string[]) => {
  const field = screen.getByLabelText(label);
  fireEvent(field, 'focus');
  for (const text of texts) fireEvent.changeText(field, text);
  return field;
};

// All start from 8:30. A lone 0 may stand as an hour while typing, as 09 can follow, but on
// leaving it falls back to 8.
test.each([
  ['Hour', ['1', '13'], '1', '1'],
  ['Hour', ['1', '10'], '10', '10'],
  ['Hour', ['0'], '0', '8'],
  ['Hour', ['0', '09'], '09', '9'],
  ['Hour', ['9', '9:'], '9', '9'],
  ['Minute', ['6', '60'], '6', '06'],
  ['Minute', [''], '', '30'],
  ['Minute', ['x'], '30', '30'],
])('%s: after %j it shows "%s", and "%s" once it is left', (label, texts, typed, left) => {
  open(8 * 60 + 30);
  const field = type(label, ...texts);
  expect(field).toHaveDisplayValue(typed);
  fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue(left);
});

test('"Done" hands back the edited time, and only then', () => {
  const { setValue, onClose } = open(23 * 60 + 59);
  type('Hour', '12');
  type('Minute', '5');
  fireEvent.press(screen.getByText('AM'));
  expect(setValue).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Done'));
  // 12 AM is hour 0, so 12:05 AM is minute 5 of the day.
  expect(setValue).toHaveBeenCalledWith({ minutesFromMidnight: 5 });
  settle();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('"Done" without a change hands back what came in, even from outside the day', () => {
  // A day ends at minute 1439. `toBe` wants the same object back, not an equal one.
  const { value, setValue } = open(2000);
  fireEvent.press(screen.getByText('Done'));
  expect(setValue.mock.lastCall[0]).toBe(value);
});

test('closed by its exit it hands back nothing', () => {
  const { setValue, onClose } = open(480);
  type('Hour', '9');
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  settle();
  expect(setValue).not.toHaveBeenCalled();
  expect(onClose).toHaveBeenCalledTimes(1);
});
