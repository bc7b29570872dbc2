/*
 * Tests the month calendar by its labels, its heading and the calls it makes: how far it pages,
 * how it follows its props, which days take a press, and what a swipe that falls short leaves
 * behind.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { MonthCalendar } from './MonthCalendar';

// Late in the evening, a date taken in UTC would already be June 11 in zones west of Greenwich;
// the tests expect today to be the 10th.
beforeEach(() => jest.useFakeTimers({ now: new Date(2027, 5, 10, 23, 30) }));
afterEach(() => jest.useRealTimers());

const turn = (direction: 'Previous' | 'Next') => fireEvent.press(screen.getByLabelText(`${direction} month`));

test('pages across the year as far as it may, and says where it is', () => {
  const onMonthChange = jest.fn();
  render(<MonthCalendar pastMonths={1} futureMonths={7} onMonthChange={onMonthChange} />);
  expect(screen.getByRole('heading')).toHaveTextContent('June');
  turn('Previous');
  turn('Previous');
  // The second press finds the arrow disabled, as May is the one past month allowed, so there is
  // one call.
  expect(onMonthChange.mock.calls).toEqual([['2027-05-01']]);

  // Sixteen presses, of which eight lead from May to January, seven months after June. The other
  // eight must do nothing.
  for (let month = 5; month <= 20; month++) turn('Next');
  expect(screen.getByRole('heading')).toHaveTextContent('January');
  expect(onMonthChange).toHaveBeenLastCalledWith('2028-01-01');
  expect(screen.getByLabelText('Next month')).toBeDisabled();
});

test('follows the month that it is given, and the arrows that are closed', () => {
  // The 31st is a trap for month arithmetic: one month on, a plain date would overflow from
  // February into March.
  const { rerender } = render(<MonthCalendar month="2027-01-31" disableArrowLeft />);
  turn('Previous');
  expect(screen.getByRole('heading')).toHaveTextContent('January');
  turn('Next');
  expect(screen.getByRole('heading')).toHaveTextContent('February');
  rerender(<MonthCalendar month="2027-09-30" disableArrowLeft />);
  expect(screen.getByRole('heading')).toHaveTextContent('September');
});

test('only open days can be pressed', () => {
  const onDayPress = jest.fn();
  // The 1st and the 30th are marked but lie outside the range below. The empty mark of the 10th is
  // enough to open it when days are disabled by default.
  const marks = {
    '2027-06-01': { selected: true },
    '2027-06-08': { selected: true },
    '2027-06-09': { disabled: true, label: 'closed', selected: true, selectedColor: '#dddddd' },
    '2027-06-10': {},
    '2027-06-30': {},
  };
  const days = { marks, minDate: '2027-06-08', maxDate: '2027-06-29', onDayPress };
  const { rerender } = render(<MonthCalendar {...days} disabledByDefault />);
  const pressAll = () => {
    onDayPress.mockClear();
    for (const day of screen.getAllByLabelText(/day, June/)) fireEvent.press(day);
    return onDayPress.mock.calls.map(([{ dateString }]) => dateString.slice(-2)).join(' ');
  };
  expect(pressAll()).toBe('08 10');
  expect(screen.getByLabelText('Wednesday, June 9, closed')).toBeDisabled();
  // A day with a colour of its own is filled, but doesn't count as chosen.
  expect(screen.getByLabelText('Wednesday, June 9, closed')).not.toBeSelected();
  expect(screen.getByLabelText('Tuesday, June 8')).toBeSelected();
  expect(screen.getByLabelText('Thursday, June 10, Today')).toBeEnabled();

  // Unmarked days within the range open now, while the 9th stays closed by its mark.
  rerender(<MonthCalendar {...days} />);
  expect(pressAll()).toBe('08 10 11 12 13 14 15 16 17 18 19 20 21 22 23 24 25 26 27 28 29');
});

test('a day can be pressed while its month still slides back from a swipe', () => {
  const onDayPress = jest.fn();
  render(<MonthCalendar onDayPress={onDayPress} />);
  const day = screen.getByLabelText('Friday, June 11');
  // The event climbs to the pager, which needs its width: 100 of 300 is a third of a page and
  // rounds back to June. With a width of 0 the swipe would reach July.
  fireEvent(day, 'layout', { nativeEvent: { layout: { width: 300 } } });
  fireGestureHandler<PanGesture>(getByGestureTestId('months'), [
    { state: State.BEGAN, translationX: 0 },
    { state: State.ACTIVE, translationX: 0 },
    { translationX: -100 },
    { state: State.END, translationX: -100, velocityX: 0 },
  ]);
  fireEvent.press(day);
  expect(onDayPress).toHaveBeenCalledWith({ dateString: '2027-06-11', day: 11 });
});
