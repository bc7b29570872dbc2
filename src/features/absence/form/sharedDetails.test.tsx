/*
 * Fills in a new absence by pressing what an employee would press, and checks how several days
 * behave that share their details. The presses run one after another, since each one opens or
 * fills what the next one needs.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { EMPLOYEE_ABSENCE_ROUTE } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { pressWhenOpen as press } from '#testing/testWrites';

test('one of several days that is taken already is named, with what takes it', async () => {
  const backend = startBackend();
  // Moves a saved absence to March 6, from 8:00 to 15:00, so that the second of the two days
  // picked below collides with it.
  Object.assign(backend.find.absence(tom).details[0], {
    startDate: '2026-03-06',
    startTimeLocal: '2026-03-06T08:00:00',
    endTimeLocal: '2026-03-06T15:00:00',
  });
  await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, undefined, { backend });
  for (const name of [/^Date/, /, March 5/, /, March 6/, /^Done/]) await press(name);
  await screen.findByText('Fri, Mar 6: Overlaps with absence from 8:00 AM to 3:00 PM');
});

test('days of different length that share several reasons can be taken apart', async () => {
  await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE);
  const choose = async (name: RegExp) => fireEvent.press(await screen.findByRole('radio', { name }));
  for (const name of [/^Date/, /, March 10/, /, March 11/, /^Done/, /^Reason/]) await press(name);
  await choose(/^Multiple reasons/);
  for (const name of [/^Add/, /^Select reason/]) await press(name);
  await choose(/^Sick leave/);
  for (const name of [/^Add/, /^Back/]) await press(name);
  // With the switch off the days have details of their own, and a button for a single day appears.
  fireEvent(await screen.findByLabelText('Same details for all days'), 'valueChange', false);
  await screen.findByRole('button', { name: /^Wed, Mar 11/ });
});
