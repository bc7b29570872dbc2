/*
 * Checks the agenda calendar through its labels inside a small page that holds the chosen day, so
 * a pressed day comes back as a prop as it would in the app.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { AgendaCalendar } from './AgendaCalendar';

beforeEach(() => jest.useFakeTimers({ now: new Date(2027, 5, 10) }));
afterEach(() => jest.useRealTimers());

/** The days within reach, by their numbers. */
const days = () => screen.getAllByLabelText(/day, /).map(({ props }) => props.accessibilityLabel.match(/\d+/)[0]);

/** The calendar of a page that keeps the chosen day. */
const Agenda = () => {
  const [chosen, setChosen] = useState('2027-06-10');
  return (
    <>
      <AgendaCalendar chosen={chosen} onDayPress={({ dateString }) => setChosen(dateString)} />
      <Text onPress={() => setChosen('2027-08-01')}>August 1</Text>
    </>
  );
};

test('a day of the opened month closes it on its week, also across the month', () => {
  render(<Agenda />);
  expect(days().join(' ')).toBe('6 7 8 9 10 11 12');

  fireEvent.press(screen.getByLabelText('Show month'));
  expect(days()).toHaveLength(30);
  fireEvent.press(screen.getByLabelText('Next month'));
  expect(days()).toHaveLength(31);
  fireEvent.press(screen.getByLabelText('Previous month'));
  // June 30 has to be in sight again before it can be pressed. Its closed week is drawn whole, so
  // July 1 to 3 stand beside it.
  fireEvent.press(screen.getByLabelText('Wednesday, June 30'));
  expect(days().join(' ')).toBe('27 28 29 30 1 2 3');

  // The day changes from outside here. With the calendar closed, the month follows the chosen day,
  // and August 1 is a Sunday that starts its week.
  fireEvent.press(screen.getByText('August 1'));
  expect(days().join(' ')).toBe('1 2 3 4 5 6 7');
  expect(screen.getByRole('heading')).toHaveTextContent('August');
});
