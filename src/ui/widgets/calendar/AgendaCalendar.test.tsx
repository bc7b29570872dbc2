/*
 * Plays through the calendar with the clock held in June 2027: opens the month, leaves it by a day
 * of the month before, then chooses a day through the ref. The labelled days within reach tell
 * whether a week or a month is shown.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { type Agenda, AgendaCalendar } from './AgendaCalendar';

// Months count from 0, so 5 is June.
beforeEach(() => jest.useFakeTimers({ now: new Date(2027, 5, 10) }));
afterEach(() => jest.useRealTimers());

/** The days within reach, by their numbers. */
const days = () => screen.getAllByLabelText(/day, /).map(({ props }) => props.accessibilityLabel.match(/\d+/)[0]);

test('a day of the opened month closes it on its week, also across the month', () => {
  const onDayPress = jest.fn();
  const onOpen = jest.fn();
  const agenda = createRef<Agenda>();
  render(
    <AgendaCalendar ref={agenda} onDayPress={onDayPress} onOpen={onOpen}>
      <Text>Assignments</Text>
    </AgendaCalendar>,
  );
  // June 10, 2027 is a Thursday; its week runs from Sunday the 6th.
  expect(days().join(' ')).toBe('6 7 8 9 10 11 12');

  fireEvent.press(screen.getByLabelText('Show month'));
  expect(onOpen).toHaveBeenCalledTimes(1);
  expect(days().length).toBeGreaterThan(30);
  fireEvent.press(screen.getByLabelText('Next month'));
  // The calendar is on July now, which begins on a Thursday, so June 30 stands in its first week.
  fireEvent.press(screen.getByLabelText('Wednesday, June 30'));
  expect(onDayPress.mock.calls).toEqual([[{ dateString: '2027-06-30', day: 30 }]]);
  expect(days().join(' ')).toBe('27 28 29 30 1 2 3');

  fireEvent.press(screen.getByLabelText('Show month'));
  // Called from outside the test library's events, so `act` must flush the state. August 1 is a
  // Sunday and begins its week.
  act(() => agenda.current?.chooseDay('2027-08-01'));
  expect(days().join(' ')).toBe('1 2 3 4 5 6 7');
  expect(screen.getByRole('heading')).toHaveTextContent('August');
});
