/*
 * Fits a listed assignment to `AssignmentRow`: the day itself is the span, and its location names
 * the district.
 */
import { AssignmentRow } from './AssignmentRow';
import type { ListedAssignment } from './useListedAssignments';
import { extractVacOrAbsItemId, type useNavigateToAssignment } from './useNavigateToAssignment';

/**
 * The navigation comes in from the list, so its hook runs once there and not in each row. A day
 * without an assignment can't be pressed, whatever `canNavigate` says.
 */
type Props = ReturnType<typeof useNavigateToAssignment> & { day: ListedAssignment };

/** A day on which a substitute works. */
export const ScheduledDay = ({ day, canNavigate, navigateToAssignment }: Props) => (
  <AssignmentRow
    span={day}
    district={day.location?.name ?? ''}
    vacancy={day.vacancy}
    assignmentId={day.assignment?.id}
    itemId={extractVacOrAbsItemId(day)}
    onPress={day.assignment && canNavigate(day) ? () => navigateToAssignment(day) : undefined}
  />
);
