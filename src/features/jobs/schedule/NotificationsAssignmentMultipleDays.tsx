/*
 * Shows the assignment whose number came with the route, without a button to cancel it. The hook
 * turns the loaded page into a query, a flag for a missing assignment and the days; the component
 * then draws an empty list or, inside the query's content, the details.
 */
import { isPast } from 'date-fns';
import { NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { EmptyList } from '#/ui/page/EmptyList';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { JobDetails } from '../job/details/JobDetails';
import { describeDays } from './describeDays';
import { useScheduleAssignment } from './useScheduleAssignment';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS]: { assignmentId?: string };
  }
}

function useGetAssignment() {
  const { assignmentId = '' } = useRouteParams(NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS);
  const page = useScheduleAssignment({ assignmentId });
  // Not each type of page carries days; for the others `assignmentDetails` is undefined, and the
  // component's checks rely on that.
  return {
    assignmentId,
    specificAssignmentQuery: page.query,
    isMissing: page.type === 'missing',
    assignmentDetails: 'days' in page ? page.days : undefined,
  };
}

/** The assignment that a notification is about. It can be cancelled from the schedule. */
export const NotificationsAssignmentMultipleDays = () => {
  const { assignmentId, specificAssignmentQuery, isMissing, assignmentDetails: days } = useGetAssignment();
  // The first day speaks for the whole assignment. A time that is still to come doesn't count yet:
  // at 10:00, a cancellation as of 12:00 leaves the details uncancelled.
  const cancelledAtUtc = days?.[0].assignment?.cancelledAtUtc;
  // `location` must stay after the spread, since it overrides the one from describeDays.
  return (
    <PageFrame title={`${t('assignment')} #C${assignmentId}`} hasOwnTitle={Boolean(days)}>
      {isMissing ? (
        <EmptyList title={t('Assignment not available')} />
      ) : (
        <QueryContent query={specificAssignmentQuery}>
          {() =>
            days && (
              <JobDetails
                {...describeDays(days)}
                location={undefined}
                days={days}
                cancelled={Boolean(cancelledAtUtc) && isPast(readDate(cancelledAtUtc ?? ''))}
              />
            )
          }
        </QueryContent>
      )}
    </PageFrame>
  );
};
