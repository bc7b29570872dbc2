/*
 * Describes for `testWrites` the punches of both time clocks, a check-in and the correction of a
 * missed punch. Each `open` starts from the clock or check-in page and stops before the press that
 * sends the operation. The V2 clock and the check-in share one operation, though they are reached
 * from different pages and by different people.
 */
import '@shopify/flash-list/jestSetup';
import { fireEvent, screen } from '@testing-library/react-native';
import { CHECKIN_STACK, CLOCK_STACK } from '#/core/routes/routeNames';
import * as location from '#/device/location';
import { openPageAs } from '#testing/openPageAs';
import { grace, tom } from '#testing/people';
import { button, offline, press, seeText, testWrites } from '#testing/testWrites';

testWrites({
  'somebody clocks in': {
    operation: 'CreateV2ClockEvent',
    open: async (backend) => {
      // The location is answered without the phone: access counts as given, and the position is a
      // fixed one.
      jest.spyOn(location, 'askForLocationAccess').mockResolvedValue(true);
      jest.spyOn(location, 'hasLocationAccess').mockResolvedValue(true);
      jest.spyOn(location, 'readPosition').mockResolvedValue({ latitude: 44.9, longitude: -93.2 });
      const phone = await openPageAs(tom, CLOCK_STACK, undefined, { backend });
      await press('Clock In');
      await press('Bus supervision');
      await seeText(/^Comment/);
      return phone;
    },
    // The same words as on the button in `open`: the first press leads to the choice of a job,
    // this one sends the punch.
    send: () => press('Clock In'),
    seeDone: () => seeText(/^Clocked In/),
    failed: offline,
    // Another job in an otherwise equal punch.
    vary: ({ clockEvent }: { clockEvent: object }) => ({ clockEvent: { ...clockEvent, jobId: '4711' } }),
  },
  'somebody checks in': {
    operation: 'CreateV2ClockEvent',
    open: async (backend) => {
      // The role is given explicitly, so that Grace opens the page as an employee.
      const phone = await openPageAs(grace, CHECKIN_STACK, undefined, { backend, role: 'EMPLOYEE_TYPE' });
      await button('Check In');
      return phone;
    },
    send: () => press('Check In'),
    // The label contains the time, so it depends on the hour at which the test's check-in takes
    // place.
    seeDone: () => screen.findByLabelText('Checked in at 5:40 AM'),
    failed: offline,
  },
  'somebody clocks in on the classic clock': {
    operation: 'CreateClockEvent',
    open: async (backend) => {
      // Whoever keeps time in this organisation is looked up, and their login opens the page.
      const { loginEmail } = backend.find.timeKeeper('Birchwood Community Schools');
      const phone = await openPageAs(loginEmail, CLOCK_STACK, undefined, { backend });
      await press('Clock in');
      // Ticking the first box brings up further ones, among them the primary job, which is left
      // for `send`.
      fireEvent.press((await screen.findAllByRole('checkbox'))[0] as never);
      await screen.findByRole('checkbox', { name: /Primary/ });
      return phone;
    },
    // There is no separate button here: ticking the job is what clocks the person in.
    send: async () => fireEvent.press(screen.getByRole('checkbox', { name: /Primary/ })),
    seeDone: () => seeText(/^You are clocked in/),
    failed: offline,
    vary: ({ clockEvent }: { clockEvent: object }) => ({ clockEvent: { ...clockEvent, jobId: '4711' } }),
  },
  'a missed punch is corrected': {
    operation: 'CreateMissingClockEventCorrection',
    open: async (backend) => {
      const phone = await openPageAs(tom, CLOCK_STACK, undefined, { backend });
      await press('Correct');
      // The page can show several of these fields; the last one is used here, and likewise for the
      // comment and the submit button.
      fireEvent.press((await screen.findAllByText('Select')).at(-1) as never);
      // Hour 4 and minute 45 are sent as T16:45, the afternoon, which `vary` below counts on.
      fireEvent.changeText(await screen.findByLabelText('Hour'), '4');
      fireEvent.changeText(screen.getByLabelText('Minute'), '45');
      await press('Done');
      fireEvent.changeText(screen.getAllByLabelText('Comment').at(-1) as never, 'Forgot');
      return phone;
    },
    send: async () => fireEvent.press(screen.getAllByRole('button', { name: 'SUBMIT MISSED ENTRY' }).at(-1) as never),
    seeDone: () => seeText(/^Submitted/),
    failed: offline,
    // Only the time differs: T16:45 becomes T15:30. That is why `overtaken` speaks of 3:30 PM as
    // entered and of 4:45 PM as one's own. If the typed time changes, the text to replace and the
    // message must change with it.
    vary: (correction: { correctedValue: string }) => ({
      ...correction,
      correctedValue: correction.correctedValue.replace('T16:45', 'T15:30'),
    }),
    overtaken: '3:30 PM has been entered here meanwhile, not your 4:45 PM.',
  },
});
