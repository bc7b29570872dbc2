/*
 * Holds the parts of the page for one assigned day: its details with attachments, the buttons
 * below, and the notes on classroom and school. They are separate exports, so the page can place
 * each where it belongs. The details and the notes work from the day alone, while the buttons
 * depend on the state of the whole page.
 */
import { goBack } from '#/core/routes/navigationRef';
import { ASSIGNMENT_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { FileAttachments } from '#/ui/attachments/FileAttachments';
import { VideoAttachments } from '#/ui/attachments/VideoAttachments';
import { JobDetails } from '../job/details/JobDetails';
import { JobButtons } from '../job/JobButtons';
import type { EmployeeAssignment } from '../operations.generated';
import { InfoProfile } from '../school/InfoProfile';
import { CancelButton } from './CancelButton';
import { describeDays } from './describeDays';
import type { AssignmentPage } from './useScheduleAssignment';

/**
 * Merges this route's parameters into the shared RouteParams. The assignment's id may be absent,
 * the day's id may not.
 */
declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [ASSIGNMENT_ROUTE]: { assignmentId?: string; assignmentDetailId: string };
  }
}

type Props = { day: EmployeeAssignment; isCancelled: boolean };

/**
 * describeDays takes a list, so the single day is wrapped in one. The organisation is passed as
 * verifier only when the day has a verification time.
 */
export const DayDetails = ({ day, isCancelled }: Props) => (
  <>
    <JobDetails
      {...describeDays([day])}
      payInfoSummaryLabel={day.payInfo?.label}
      verifiedBy={day.verifiedAtUtc && day.orgId}
      cancelled={isCancelled}
    />
    <FileAttachments attachments={day.vacancy?.fileAttachments} />
    <VideoAttachments videos={listVideos(day)} playableOnly />
  </>
);

/**
 * An empty array makes flatMap drop the entry: of three attachments, one null and one without an
 * upload, a single video remains.
 */
const listVideos = ({ vacancy }: EmployeeAssignment) =>
  (vacancy?.videoAttachments ?? []).flatMap((attachment) => {
    if (!attachment?.videoUpload) return [];
    const { id, name, playbackUrl, videoStatus } = attachment.videoUpload;
    return { vacancyVideoAttachmentId: attachment.id, videoUploadId: id, name: name ?? '', playbackUrl, videoStatus };
  });

/** What there is to press; nothing for a day that can't be cancelled any more. */
export function drawDayButtons(page: AssignmentPage) {
  if (page.type === 'cancelled') return <JobButtons take={{ label: t('browseAssignments'), onPress: goBack }} />;
  // Past this line the page is known to be 'kept', which is what gives access to its days and
  // `cancellable`.
  if (page.type !== 'kept') return null;
  // Reads the first day only, so a kept page has to have at least one.
  const [{ canCancel, vacancy }] = page.days;
  // A job that has begun is no longer given up as a whole, but its coming days are.
  return (canCancel || vacancy?.canCancel) && <CancelButton {...page.cancellable} />;
}

/** What the substitute should know of the classroom and the school. */
export const DayInfo = ({ day: { location, vacancy } }: Pick<Props, 'day'>) => {
  // Undefined as soon as the vacancy, the absence or the employee is missing; the school's profile
  // doesn't depend on it and can still show.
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
