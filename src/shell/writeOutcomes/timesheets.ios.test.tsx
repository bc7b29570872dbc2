/*
 * Gives testWrites four timesheet writes, each as an operation name, a way to open a screen with
 * something to save, the act that sends it, a wait that shows it is done and the text for a
 * failure. Each also has a `vary` that builds altered variables for the same operation. The first
 * two cases start from openTimesheet, the two classic ones from openOlderDay.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import {
  CLOCK_STACK,
  EMPLOYEE_TIMESHEETS_V2,
  EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
  TIMESHEETS_DAY_SCREEN,
} from '#/core/routes/routeNames';
import { updateTimeentriesAction } from '#/features/classicTimesheets';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import type { Backend } from '#testing/startPhone';
import { button, press, testWrites } from '#testing/testWrites';

/**
 * Waits for the Comments button, so the steps that follow find a page that has loaded. With
 * `initial: false` the navigator keeps its own first screen beneath this one.
 */
const openTimesheet = async (backend: Backend) => {
  const { employeeId: _, ...params } = backend.find.timesheet(tom);
  const page = { screen: EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN, params, initial: false };
  const phone = await openPageAs(tom, EMPLOYEE_TIMESHEETS_V2, page as never, { backend });
  await button(/^Comments/);
  return phone;
};

/**
 * Only entries without an id are altered: a new one from 08:00 to 15:00 becomes 08:00 to 08:00.
 * Entries with an id pass through as they are, and the input itself is left untouched.
 */
const changeNewHours = ({ timeSheet }: { timeSheet: { timeEntries: { id?: string; start: string }[] } }) => ({
  timeSheet: {
    ...timeSheet,
    timeEntries: timeSheet.timeEntries.map((entry) => (entry.id ? entry : { ...entry, end: entry.start })),
  },
});

/**
 * Signs in with the login that the time keeper lookup gives, then finds the timesheet by that same
 * login. The date is fixed, and the entry added further down has its times on the same day.
 */
const openOlderDay = async (backend: Backend) => {
  const { loginEmail } = backend.find.timeKeeper('Birchwood Community Schools');
  const { payPeriodId, employeeId, orgId } = backend.find.timesheet(loginEmail);
  const params = { selectedPeriod: { id: payPeriodId }, employeeId, orgId, date: '2026-03-03' };
  const page = { screen: TIMESHEETS_DAY_SCREEN, params, initial: false } as const;
  const phone = await openPageAs(loginEmail, CLOCK_STACK, page, { backend });
  await screen.findByLabelText('Note');
  return phone;
};

testWrites({
  'a day’s hours are saved': {
    operation: 'SaveTimeSheet',
    open: async (backend) => {
      const phone = await openTimesheet(backend);
      await press(/^Wed, Mar 4/);
      await press('Quick fill');
      return phone;
    },
    send: () => press('Save'),
    seeDone: () => waitFor(() => expect(screen.queryByText(/unsaved changes/)).not.toBeOnTheScreen()),
    failed: 'Your timesheet was not saved.',
    vary: changeNewHours,
  },
  'the schedule fills a timesheet': {
    operation: 'SaveTimeSheet',
    open: openTimesheet,
    // This case never presses Save: the second press, which confirms the first, is the one that
    // sends.
    send: async () => {
      await press('Autofill entire schedule');
      await press('Continue Autofill');
    },
    seeDone: () => waitFor(() => expect(screen.queryByText('Autofill entire schedule')).not.toBeOnTheScreen()),
    failed: 'Your timesheet was not saved.',
    vary: changeNewHours,
  },
  'an entry of the classic timesheets is changed': {
    operation: 'UpdateTimeEntry',
    open: openOlderDay,
    send: async () => {
      const note = await screen.findByLabelText('Note');
      fireEvent.changeText(note, 'Late bus');
      // No button is pressed here; leaving the field is the last step of the send.
      fireEvent(note, 'blur');
    },
    seeDone: () => waitFor(() => expect(screen.queryByRole('button', { name: 'Save Note' })).not.toBeOnTheScreen()),
    failed: 'Your change was not saved',
    // Differs from the 'Late bus' typed above, so the two writes disagree about the same field.
    vary: ({ timeEntry }: { timeEntry: object }) => ({ timeEntry: { ...timeEntry, notes: 'Theirs' } }),
  },
  'an entry is added to the classic timesheets': {
    operation: 'CreateTimeEntry',
    open: async (backend) => {
      const phone = await openOlderDay(backend);
      await press('Add entry');
      // Relies on the order in the store: the saved entry first, the one just added second. The
      // defaults only keep the destructuring from throwing on an empty list.
      const [saved = {}, added] = phone.store.getState().timesheet.timeEntries ?? [];
      const { position, location, job } = saved;
      const times = { effectiveStart: '2026-03-03T16:00:00', effectiveEnd: '2026-03-03T17:00:00' };
      // Later spreads win: the new entry keeps its own fields, except for the position, location
      // and job of its saved neighbour and the hour from 16:00 to 17:00.
      const entry = { ...added, position, location, job, ...times };
      act(() => void phone.store.dispatch(updateTimeentriesAction([saved, entry])));
      return phone;
    },
    send: () => press('Save entry'),
    seeDone: () => waitFor(() => expect(screen.queryByRole('button', { name: 'Save entry' })).not.toBeOnTheScreen()),
    failed: 'Your entry was not saved',
    vary: ({ timeEntry }: { timeEntry: object }) => ({ timeEntry: { ...timeEntry, notes: 'Theirs' } }),
  },
});
