/*
 * Draws a whole assignment in a page frame, with its details as content and a cancel button as
 * footer. One page object from useScheduleAssignment decides all of it: its type chooses the
 * footer and the cancelled look, and the details are built only if it has days.
 */
import { goBack } from '#/core/routes/navigationRef';
import { SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { JobDetails } from '../job/details/JobDetails';
import { AssignmentContent } from './AssignmentContent';
import { CancelButton } from './CancelButton';
import { describeDays } from './describeDays';
import { useScheduleAssignment } from './useScheduleAssignment';

/**
 * Adds this route's parameters to the shared interface by declaration merging, which is how their
 * type is known under the route's name.
 */
declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** A link may have lost its number. */
    [SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS]: { assignmentId?: string };
  }
}

/** A whole assignment, as links and notifications open it. */
export const ScheduleAssignmentMultipleDays = () => {
  const { assignmentId } = useRouteParams(SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS);
  const page = useScheduleAssignment({ assignmentId });
  useOnBackAndroid({ cb: goBack });
  // One day that can be given back is enough for the button: of three days, a single true
  // `canCancel` shows it. A cancelled page gets none, whatever its days say.
  return (
    <PageFrame
      title={`${t('assignment')} #C${assignmentId}`}
      hasOwnTitle={'days' in page}
      footer={
        page.type === 'kept' && page.days.some(({ canCancel }) => canCancel) && <CancelButton {...page.cancellable} />
      }
    >
      <AssignmentContent page={page} assignmentId={assignmentId}>
        {'days' in page && (
          <JobDetails {...describeDays(page.days)} days={page.days} cancelled={page.type === 'cancelled'} />
        )}
      </AssignmentContent>
    </PageFrame>
  );
};
