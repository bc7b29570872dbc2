/*
 * Goes through the Android dialog for a new exception and checks when its draft counts as unsaved
 * work: while the dialog is open, but not once it is dismissed, though the draft is there again on
 * reopening.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { closePages } from '#/core/session/unsavedWork';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

test('what is in the dialog holds people up only until they dismiss it, and is there when it opens again', async () => {
  const asked = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const leave = jest.fn();
  await openPageAs(sara, AVAILABILITY_ROUTE);
  await press('Add non-recurring event');
  await press('Enter a Reason');
  fireEvent.changeText(await screen.findByLabelText('Reason'), 'Dentist');
  closePages(leave);
  expect([asked.mock.calls.length, leave.mock.calls.length]).toEqual([1, 0]);

  // The text has to be gone from the screen before closePages is tried again, so that the page has
  // stopped holding people up.
  await press('Dismiss dialog');
  await waitFor(() => expect(screen.queryByDisplayValue('Dentist')).not.toBeOnTheScreen());
  closePages(leave);
  // The count of questions is still 1 from the first try, so the second one left without asking.
  expect([asked.mock.calls.length, leave.mock.calls.length]).toEqual([1, 1]);

  await press('Add non-recurring event');
  await screen.findByDisplayValue('Dentist');
});
