import { CancelAssignment } from './CancelAssignment';
import type { useGetSchedule } from './useGetSchedule';

const refetchQueries = ['GetMobileEmployeeSchedulePageInfo'];

type Props = { schedule: ReturnType<typeof useGetSchedule> };

/** Asks whether to cancel one day. What was typed for another day isn't sent with it. */
export const CancelDay = ({ schedule: { cancelTarget: day, ...schedule } }: Props) =>
  day && (
    <CancelAssignment
      key={day.id}
      assignmentId={day.assignment?.id ?? ''}
      rowVersion={day.assignment?.rowVersion ?? ''}
      vacancyDetailIds={[day.id]}
      orgId={day.orgId}
      onCompleted={schedule.onCompleted}
      refetchQueries={refetchQueries}
      modalVisibility={schedule.modalVisibility}
      setModalVisibility={schedule.setModalVisibility}
    />
  );
