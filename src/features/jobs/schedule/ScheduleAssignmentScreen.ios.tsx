import { t } from '#/core/text';
import { JobFrame } from '../job/JobFrame';
import { AssignmentContent } from './AssignmentContent';
import { DayButtons, DayDetails, DayInfo, useAssignmentDay } from './AssignmentDay';

/** One day of an accepted assignment. */
export const ScheduleAssignmentScreen = () => {
  const { assignmentId, assignment, day } = useAssignmentDay();
  return (
    <JobFrame
      title={t('scheduledAssignments')}
      footer={day?.vacancy?.canCancel && <DayButtons assignment={assignment} />}
    >
      <AssignmentContent assignment={assignment} assignmentId={assignmentId}>
        {day && (
          <>
            <DayDetails day={day} assignment={assignment} />
            <DayInfo day={day} />
          </>
        )}
      </AssignmentContent>
    </JobFrame>
  );
};
