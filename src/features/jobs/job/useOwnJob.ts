/*
 * Builds the page of a job that the person already has, from the assignment that is loaded by its
 * id. Without an id it returns nothing and the caller goes on to its other pages; until a day has
 * arrived the page is pending. Cancelling makes the caller forget the assignment and then leads to
 * the schedule.
 */
import { navigate } from '#/core/routes/navigationRef';
import { AVAIL_JOB_LIST_ROUTE, SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { readJob } from '../schedule/describeDays';
import { toCancellable } from '../schedule/useCancellation';
import { describeJobPage } from './describeJob';
import type { JobPage } from './JobPage';
import { useGetAssignment } from './useGetAssignment';

interface OwnJob {
  /** Of the person's assignment, if they have one. */
  assignmentId?: string;
  /**
   * Handed in by the caller from the vacancy; a missing value becomes null in the details.
   */
  totalDayPortion?: number | null;
  onCancelled: () => void;
}

/** The page of a job that the person has accepted. */
export function useOwnJob({ assignmentId, totalDayPortion, onCancelled }: OwnJob): JobPage | undefined {
  const navigation = useTypedNavigation();
  const { query, paySummary, employeeSpecificAssignments: days } = useGetAssignment({ assignmentId });
  // Comes after the hooks because React needs them called in the same order on each render.
  // Without an id the query is skipped, so nothing is loaded for it.
  if (!assignmentId) return undefined;

  const [first, ...others] = days;
  if (!first) return { type: 'pending', isOwn: true, query };
  const job = {
    ...readJob([first, ...others]),
    startTimeLocal: first.assignment?.startTimeLocal ?? null,
    endTimeLocal: first.assignment?.endTimeLocal ?? null,
    payInfoSummary: { summaryLabel: paySummary ?? null },
    totalDayPortion: totalDayPortion ?? null,
  };
  return {
    type: 'own',
    query,
    details: { ...describeJobPage(job, days), location: first.location },
    cancellable: days.some(({ canCancel }) => canCancel) && {
      ...toCancellable(days),
      refetchQueries: ['SubJobSearch', 'GetMobileEmployeeSchedulePageInfo', 'GetVacancyByIdForSub'],
      // The caller forgets the assignment even when the person has moved on; only the navigation
      // depends on the page still being in focus.
      onCompleted() {
        onCancelled();
        if (!navigation.isFocused()) return;
        // Left open, the page would offer the job again to whoever comes back to it.
        navigation.navigate(AVAIL_JOB_LIST_ROUTE);
        navigate(SCHEDULE_ROUTE);
      },
    },
  };
}
