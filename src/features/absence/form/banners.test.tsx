/*
 * Checks that the notice about an updated absence scrolls along with the form instead of taking
 * fixed room from it.
 */
import { screen, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

test('with large text, a long notice leaves the form its room', async () => {
  const backend = startBackend();
  const absence = backend.find.absence(tom);
  absence.details[0].affectedByEventLogIds = ['1'];
  await openAbsenceForm(absence.id, { backend });
  await screen.findByText(/have been updated after this absence was created/);
  // The search is limited to the scroll view, so a notice placed outside it would fail here
  // although it is on the screen.
  const scrolled = within(screen.UNSAFE_getByType(ScrollView));
  expect(scrolled.getByText(/have been updated after this absence was created/)).toBeOnTheScreen();
});
