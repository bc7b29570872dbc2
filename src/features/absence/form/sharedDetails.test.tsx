import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { EMPLOYEE_ABSENCE_ROUTE } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

test('one of several days that is taken already is named, with what takes it', async () => {
  const backend = startBackend();
  Object.assign(backend.find.absence(tom).details[0], {
    startDate: '2026-03-06',
    startTimeLocal: '2026-03-06T08:00:00',
    endTimeLocal: '2026-03-06T15:00:00',
  });
  await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, undefined, { backend });
  const press = async (name: RegExp) => {
    await waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());
    fireEvent.press(screen.getByRole('button', { name }));
  };
  for (const name of [/^Date/, /, March 5/, /, March 6/, /^Done/]) await press(name);
  await screen.findByText('Fri, Mar 6: Overlaps with absence from 8:00 AM to 3:00 PM');
});
