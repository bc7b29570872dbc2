/*
 * Checks on the iOS pages that closing the time wheel with "Done", without turning it, doesn't
 * count as an unsaved change.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { AVAILABILITY_ROUTE, EDIT_AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';

test('"Done" under a wheel that nobody has turned leaves nothing to lose', async () => {
  const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const { route } = await openPageAs(sara, AVAILABILITY_ROUTE, undefined, {
    before({ backend }) {
      const [rule] = backend.find.user(sara).availableTime;
      Object.assign(rule, { daysOfWeek: ['MONDAY'], availabilityType: 'BEFORE', availableTime: 28_800 });
    },
  });
  // The rule holds 28,800 seconds, which is 8:00. "Done" makes 8:00 the chosen time, and that has
  // to come out as 28,800 again for the page to count as unchanged.
  fireEvent.press(await screen.findByRole('button', { name: /^Mondays/ }));
  fireEvent.press(await screen.findByRole('button', { name: /^Time/ }));
  fireEvent.press(screen.getByText('Done', { hidden: true }));
  // Kept so that the wait below ends only when the page has really been left, with no question
  // asked on the way.
  const page = route();
  expect(page).toBe(EDIT_AVAILABILITY_ROUTE);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  await waitFor(() => expect(route()).not.toBe(page));
  expect(ask).not.toHaveBeenCalled();
});
