/*
 * Draws the same day as the Android screen from the same page object, but in a page frame that
 * brings the title and holds the buttons as its footer.
 */
import { ASSIGNMENT_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { AssignmentContent } from './AssignmentContent';
import { DayDetails, DayInfo, drawDayButtons } from './AssignmentDay';
import { useScheduleAssignment } from './useScheduleAssignment';

/** One day of an accepted assignment. */
export const ScheduleAssignmentScreen = () => {
  const params = useRouteParams(ASSIGNMENT_ROUTE);
  const page = useScheduleAssignment(params);
  // drawDayButtons gets the page whatever its type, also while it has no days, so it must cope
  // with all of them.
  return (
    <PageFrame title={t('scheduledAssignments')} hasOwnTitle={'days' in page} footer={drawDayButtons(page)}>
      <AssignmentContent page={page} assignmentId={params.assignmentId}>
        {'days' in page && (
          <>
            <DayDetails day={page.days[0]} isCancelled={page.type === 'cancelled'} />
            <DayInfo day={page.days[0]} />
          </>
        )}
      </AssignmentContent>
    </PageFrame>
  );
};
