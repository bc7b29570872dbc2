import { type RouteProp, useRoute } from '@react-navigation/native';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { FileAttachments } from '#/ui/attachments/FileAttachments';
import { VideoAttachments } from '#/ui/attachments/VideoAttachments';
import { JobDetails } from '../job/details/JobDetails';
import { JobButtons } from '../job/JobButtons';
import type { EmployeeAssignment } from '../operations.generated';
import { InfoProfile } from '../school/InfoProfile';
import { CancelAssignment } from './CancelAssignment';
import { describeDays } from './describeDays';
import { useScheduleAssignment } from './useScheduleAssignment';

/** The day that the page was opened for. */
export function useAssignmentDay() {
  const { assignmentId, assignmentDetailId } =
    useRoute<RouteProp<{ page: { assignmentId?: string; assignmentDetailId?: string } }>>().params;
  const assignment = useScheduleAssignment(assignmentId);
  return { assignmentId, assignment, day: assignment.days.find(({ id }) => id === assignmentDetailId) };
}

type Props = { day: EmployeeAssignment; assignment: ReturnType<typeof useScheduleAssignment> };

export const DayDetails = ({ day, assignment }: Props) => (
  <>
    <JobDetails
      {...describeDays([day])}
      payInfoSummaryLabel={day.payInfo?.label}
      isVerified={Boolean(day.verifiedAtUtc)}
      cancelled={assignment.isCancelled}
    />
    <FileAttachments attachments={day.vacancy?.fileAttachments} />
    <VideoAttachments videos={listVideos(day)} playableOnly />
    {day.assignment && (
      <CancelAssignment
        {...assignment.cancellation}
        assignmentId={day.assignment.id}
        rowVersion={day.assignment.rowVersion}
        vacancyDetailIds={[day.id]}
        orgId={day.orgId}
      />
    )}
  </>
);

const listVideos = ({ vacancy }: EmployeeAssignment) =>
  (vacancy?.videoAttachments ?? []).flatMap((attachment) => {
    if (!attachment?.videoUpload) return [];
    const { id, name, playbackUrl, videoStatus } = attachment.videoUpload;
    return { vacancyVideoAttachmentId: attachment.id, videoUploadId: id, name: name ?? '', playbackUrl, videoStatus };
  });

export const DayButtons = ({ assignment }: Pick<Props, 'assignment'>) =>
  assignment.isCancelled ? (
    <JobButtons take={{ label: t('browseAssignments'), onPress: goBack }} />
  ) : (
    <JobButtons giveUp={{ label: t('cancel'), onPress: assignment.askToCancel }} />
  );

/** What the substitute should know of the classroom and the school. */
export const DayInfo = ({ day: { location, vacancy } }: Pick<Props, 'day'>) => {
  const employee = vacancy?.absence?.employee;
  return (
    <InfoProfile
      employeeInfoProfile={employee?.infoProfile && { ...employee.infoProfile, employeeFirstName: employee.firstName }}
      locationInfoProfiles={
        location?.infoProfile && [{ ...location.infoProfile, locationId: location.id, locationName: location.name }]
      }
    />
  );
};
