import { AssignmentRow } from './AssignmentRow';
import type { ListedAssignment } from './useListedAssignments';
import { extractVacOrAbsItemId, useNavigateToAssignment } from './useNavigateToAssignment';

/** A day on which a substitute works. */
export const ScheduledDay = ({ day }: { day: ListedAssignment }) => {
  const navigateToAssignment = useNavigateToAssignment();
  const { assignment, vacancy, location } = day;
  return (
    <AssignmentRow
      span={day}
      district={location?.name ?? ''}
      vacancy={vacancy}
      number={assignment ? extractVacOrAbsItemId(day) || `#C${assignment.id}` : ''}
      onPress={assignment ? navigateToAssignment(day) : undefined}
    />
  );
};
