import { CancelAssignment } from './CancelAssignment';
import type { CancelAssignmentProps } from './useCancellation';
import type { ScheduleDay } from './useGetSchedule';

type Props = Pick<CancelAssignmentProps, 'modalVisibility' | 'setModalVisibility'> & { day?: ScheduleDay };

/** Asks whether to cancel one day. What was typed for another day isn't sent with it. */
export const CancelDay = ({ day, ...modal }: Props) =>
  day && (
    <CancelAssignment
      key={day.id}
      assignmentId={day.assignment?.id ?? ''}
      rowVersion={day.assignment?.rowVersion ?? ''}
      vacancyDetailIds={[day.id]}
      orgId={day.orgId}
      refetchQueries={['GetMobileEmployeeSchedulePageInfo']}
      {...modal}
    />
  );
