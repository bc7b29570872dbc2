/*
 * Draws a day of the schedule as a general list row, which opens the day's page when pressed and
 * has a cancel entry in its menu if the day allows it.
 */
import { navigate } from '#/core/routes/navigationRef';
import { ASSIGNMENT_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { ListRow } from '#/ui/lists/ListRow';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import type { ScheduleDay } from './useGetSchedule';

type Props = { vacancyDetail: ScheduleDay; onCancelAlert: (day: ScheduleDay) => void };

/**
 * The day is spread after its vacancy, so its fields win where both have one: `id` becomes the
 * day's, not the vacancy's. A day without a vacancy passes that absence on.
 */
export const AssignmentsListItem = ({ vacancyDetail: day, onCancelAlert }: Props) => (
  <ListRow
    onPress={() => navigate(ASSIGNMENT_ROUTE, { assignmentId: day.assignment?.id, assignmentDetailId: day.id })}
    menuOpts={day.canCancel ? [{ text: t('cancel'), handler: () => onCancelAlert(day) }] : []}
  >
    <AssignmentListItemWithPeriod
      vacancy={day.vacancy && { ...day.vacancy, ...day, details: [day] }}
      assignmentId={day.assignment?.id}
      verifiedBy={day.verifiedAtUtc && day.orgId}
      payInfoLabel={day.payInfo?.label}
    />
  </ListRow>
);
