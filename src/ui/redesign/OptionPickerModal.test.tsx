/*
 * Checks the modal around the option list from the outside: what it reports, in which order, and
 * which row it marks. Both callbacks write into one array, so a single comparison covers their
 * number and their order. Fake timers stand in for the closing animation.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { OptionPickerModal } from './OptionPickerModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Wrapped in `act` so that state changes set off by the timers are rendered before the next check.
 */
const settle = () => act(() => jest.advanceTimersByTime(1000));

const options = [
  { id: '', title: 'None' },
  { id: '12', title: 'Sick' },
  { id: '123', title: 'Jury duty', text: 'Needs a letter' },
];

const open = (selectedId?: string) => {
  const calls: string[] = [];
  render(
    <OptionPickerModal
      modalVisible
      label="Reason"
      options={options}
      selectedId={selectedId}
      onSelect={({ title }) => calls.push(title)}
      afterModalHide={() => calls.push('hidden')}
    />,
  );
  settle();
  return calls;
};

// The second press comes before any time has passed, while the rows can still be found, and must
// add nothing.
test('reports one choice, then that it has gone', () => {
  const calls = open();
  fireEvent.press(screen.getByText('Jury duty'));
  fireEvent.press(screen.getByText('Sick'));
  expect(calls).toEqual(['Jury duty']);
  settle();
  expect(calls).toEqual(['Jury duty', 'hidden']);
});

test('closes without a choice', () => {
  const calls = open();
  fireEvent.press(screen.getByRole('button', { name: 'Dismiss dialog' }));
  settle();
  expect(calls).toEqual(['hidden']);
});

// The empty string equals the id of the first option, yet no row may be marked for it.
test.each([
  ['12', ['Sick']],
  ['', []],
])('with "%s" chosen it marks %j', (selectedId, marked) => {
  open(selectedId);
  const checked = screen.queryAllByRole('radio', { checked: true });
  expect(checked).toHaveLength(marked.length);
  for (const [index, title] of marked.entries()) expect(checked[index]).toHaveTextContent(title);
});
