import { type RouteProp, useRoute } from '@react-navigation/native';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { useOnBackAndroid } from '#/ui/useOnBackAndroid';
import { JobDetails } from '../job/details/JobDetails';
import { JobButtons } from '../job/JobButtons';
import { JobFrame } from '../job/JobFrame';
import { AssignmentContent } from './AssignmentContent';
import { CancelAssignment } from './CancelAssignment';
import { describeDays, haveVariousTimes } from './describeDays';
import { useScheduleAssignment } from './useScheduleAssignment';

/** A whole assignment, as links and notifications open it. */
export const ScheduleAssignmentMultipleDays = () => {
  const { assignmentId } = useRoute<RouteProp<{ page: { assignmentId?: string } }>>().params;
  const assignment = useScheduleAssignment(assignmentId);
  const { days, isCancelled, askToCancel, cancellation } = assignment;
  const [first] = days;
  useOnBackAndroid({ cb: goBack });
  return (
    <JobFrame
      title={`${t('assignment')} #C${assignmentId}`}
      footer={!isCancelled && first?.canCancel && <JobButtons giveUp={{ label: t('cancel'), onPress: askToCancel }} />}
    >
      <AssignmentContent assignment={assignment} assignmentId={assignmentId}>
        {first && (
          <JobDetails
            {...describeDays(days)}
            payInfoSummaryLabel={first.vacancy?.payInfoSummary?.summaryLabel}
            isVariousTime={haveVariousTimes(days)}
            days={days}
          />
        )}
      </AssignmentContent>
      {first?.assignment && (
        <CancelAssignment
          {...cancellation}
          assignmentId={first.assignment.id}
          rowVersion={first.assignment.rowVersion}
          vacancyDetailIds={days.map(({ id }) => id)}
          orgId={first.orgId}
        />
      )}
    </JobFrame>
  );
};
