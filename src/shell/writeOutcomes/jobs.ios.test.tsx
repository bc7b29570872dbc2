/*
 * Describes for `testWrites` how a substitute accepts, dismisses and cancels work. Accepting and
 * dismissing start from the same open job, while cancelling starts from an assignment that she
 * already has. Both are chosen by their number of days, on which the button's text and the
 * variation depend.
 */
import '@shopify/flash-list/jestSetup';
import { screen, waitFor } from '@testing-library/react-native';
import {
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { Backend } from '#testing/startPhone';
import { button, press, seeText, testWrites } from '#testing/testWrites';

/**
 * The job must have three days that can be taken singly. "Accept (3)" then shows that the page has
 * loaded and that all three are chosen.
 */
const openJob = async (backend: Backend) => {
  const { id: vacancyId } = backend.find.openJob(sara, { days: 3, isDividable: true });
  const params = { vacancyId, isPartiallyAvailable: true };
  const phone = await openPageAs(
    sara,
    ASSIGNMENTS_ROUTE,
    { screen: AVAIL_JOB_ROUTE, initial: false, params },
    { backend },
  );
  await button('Accept (3)');
  return phone;
};

testWrites({
  'days of a job are accepted': {
    operation: 'AcceptVacancy',
    open: openJob,
    send: () => press('Accept (3)'),
    seeDone: () => seeText(/^It’s all yours!/),
    failed: 'Job not accepted',
    // Leaves out the first day: of the three ids the last two remain, a different choice from the
    // same job.
    vary: ({ vacancyAccept }: { vacancyAccept: { vacancyDetailIds: string[] } }) => ({
      vacancyAccept: { ...vacancyAccept, vacancyDetailIds: vacancyAccept.vacancyDetailIds.slice(1) },
    }),
  },
  'a job is dismissed': {
    operation: 'DismissVacancy',
    open: openJob,
    send: () => press('Dismiss'),
    seeDone: () => waitFor(() => expect(screen.queryByRole('button', { name: 'Dismiss' })).not.toBeOnTheScreen()),
    failed: 'Job not dismissed',
  },
  'an assignment is cancelled': {
    operation: 'CancelAssignment',
    open: async (backend) => {
      const { id: assignmentId } = backend.find.assignment(sara, { days: 4 });
      const page = { screen: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, initial: false, params: { assignmentId } } as const;
      const phone = await openPageAs(sara, SCHEDULE_ROUTE, page, { backend });
      // This press only asks; "Yes, cancel" in `send` answers the question.
      await press('Cancel');
      return phone;
    },
    send: () => press('Yes, cancel'),
    // A name given as text must match in full, so "Yes, cancel" isn't mistaken for this button.
    seeDone: () => waitFor(() => expect(screen.queryByRole('button', { name: 'Cancel' })).not.toBeOnTheScreen()),
    failed: 'Assignment not cancelled',
  },
});
