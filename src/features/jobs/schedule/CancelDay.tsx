import { CancelAssignment } from './CancelAssignment';
import { type CancelAssignmentProps, toCancellable } from './useCancellation';
import type { ScheduleDay } from './useGetSchedule';

type Props = Pick<CancelAssignmentProps, 'modalVisibility' | 'setModalVisibility'> & {
  day?: ScheduleDay;
  /** All days of its assignment. */
  days: readonly ScheduleDay[];
};

/** Asks whether to cancel one day. What was typed for another day isn't sent with it. */
export const CancelDay = ({ day, days, ...modal }: Props) =>
  day && (
    <CancelAssignment
      key={day.id}
      {...toCancellable(days, [day])}
      refetchQueries={['GetMobileEmployeeSchedulePageInfo']}
      {...modal}
    />
  );
