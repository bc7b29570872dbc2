/*
 * Checks that the screen marks what its props say and reports presses to its owner. `show` renders
 * two schools with mocked callbacks and returns those, so that a test can press something and then
 * look at the calls.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SelectScreen } from './SelectScreen';

// The page header asks the server for unread notifications.
jest.mock('../android/PageHeader', () => ({ PageHeader: () => null }));

// Must come before the render in `show`, which runs the pending timers by hand.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const show = (props: { selected?: number[]; isAllSelected?: boolean }) => {
  const calls = { onItemPress: jest.fn(), onSelectAllPress: jest.fn(), onDeselectAll: jest.fn() };
  const items = [
    { id: 1, name: 'Lincoln' },
    { id: 2, name: 'Roosevelt' },
  ];
  render(<SelectScreen title="Schools" items={items} isAllSelected={false} {...props} {...calls} />);
  // Lets what the render has scheduled happen before a test looks at the screen.
  act(() => jest.runOnlyPendingTimers());
  return calls;
};

test('marks what is selected and reports every press on a row', () => {
  const { onItemPress } = show({ selected: [2] });
  // `getByRole` throws on a second match, so this also shows that Lincoln isn't ticked.
  expect(screen.getByRole('checkbox', { checked: true })).toHaveTextContent(/Roosevelt/);
  for (const name of ['Lincoln', 'Roosevelt']) fireEvent.press(screen.getByText(name));
  // Roosevelt was selected already and is reported just the same: what a press means is the
  // owner's to decide.
  expect(onItemPress.mock.calls).toEqual([[1], [2]]);
});

test('selects all, or none once all are selected', () => {
  const some = show({});
  fireEvent.press(screen.getByText('Select All'));
  expect(some.onSelectAllPress).toHaveBeenCalledTimes(1);
  // Takes the first screen away, so that the next `show` starts afresh with its own mocks.
  screen.unmount();

  const all = show({ selected: [1, 2], isAllSelected: true });
  fireEvent.press(screen.getByText('Deselect All'));
  expect(all.onDeselectAll).toHaveBeenCalledTimes(1);
  expect(all.onSelectAllPress).not.toHaveBeenCalled();
});
