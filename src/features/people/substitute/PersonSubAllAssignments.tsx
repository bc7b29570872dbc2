import { AssignmentsPage } from './AssignmentsPage';
import { ScheduledDay } from './ScheduledDay';
import { useGetAllAssignments } from './useGetAllAssignments';

/** All that a substitute has taken in the school year. */
export function PersonSubAllAssignments() {
  const { pageTitle, query, assignments } = useGetAllAssignments();
  return (
    <AssignmentsPage
      title={pageTitle}
      query={query}
      rows={assignments}
      keyExtractor={getId}
      renderItem={(day) => <ScheduledDay day={day} />}
    />
  );
}

const getId = ({ id }: { id: string }) => id;
