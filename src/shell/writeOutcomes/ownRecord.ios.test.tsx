/*
 * Describes for `testWrites` how people save what concerns themselves: a substitute her weekly
 * availability, an employee his profile. Both change one value on the page and leave the saving to
 * `send`.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AVAILABILITY_ROUTE, PROFILE_ROUTE } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { sara, tom } from '#testing/people';
import { press, testWrites } from '#testing/testWrites';

testWrites({
  'a substitute’s availability is saved': {
    operation: 'SaveAvailableTime',
    open: async (backend) => {
      const phone = await openPageAs(sara, AVAILABILITY_ROUTE, undefined, { backend });
      await press(/^Mondays/);
      await press(/^I am/);
      // The picker's event is fired directly with the value 3, which `seeDone` expects to read as
      // "Not available". `hidden` is needed to find elements that are hidden from accessibility,
      // for the "Done" button as well.
      fireEvent(screen.getByLabelText('I am', { hidden: true }), 'valueChange', 3);
      fireEvent.press(screen.getByText('Done', { hidden: true }));
      return phone;
    },
    send: () => press('Save availability'),
    seeDone: () =>
      waitFor(() => expect(screen.getByRole('button', { name: /^Mondays/ })).toHaveTextContent(/Not available/)),
    failed: 'Availability not saved',
  },
  'a profile is changed': {
    operation: 'UpdateUser',
    open: async (backend) => {
      const phone = await openPageAs(tom, PROFILE_ROUTE, undefined, { backend });
      fireEvent.changeText(await screen.findByLabelText('First name'), 'Thomas');
      return phone;
    },
    // When several buttons are called "Save", the last one is pressed.
    send: async () => fireEvent.press(screen.getAllByRole('button', { name: 'Save' }).at(-1) as never),
    seeDone: () => screen.findByDisplayValue('Thomas'),
    failed: 'Profile not saved',
    // Another first name than the "Thomas" typed above.
    vary: ({ user }: { user: object }) => ({ user: { ...user, firstName: 'Tommy' } }),
  },
});
