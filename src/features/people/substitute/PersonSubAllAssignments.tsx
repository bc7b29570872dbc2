/*
 * Shows what `useGetAllAssignments` delivers as a page of `ScheduledDay` rows.
 */
import { PersonListPage } from '../person/PersonListPage';
import { ScheduledDay } from './ScheduledDay';
import { useGetAllAssignments } from './useGetAllAssignments';

/** All that a substitute has taken in the school year. */
export function PersonSubAllAssignments() {
  // The rest holds `canNavigate` and `navigateToAssignment`, which each row needs to open its
  // assignment.
  const { pageTitle, loading, query, assignments, ...navigation } = useGetAllAssignments();
  return (
    <PersonListPage
      title={pageTitle}
      loading={loading}
      query={query}
      rows={assignments}
      keyExtractor={getId}
      renderItem={(day) => <ScheduledDay day={day} {...navigation} />}
    />
  );
}

/**
 * Outside the component, so the list gets the same function on every render.
 */
const getId = ({ id }: { id: string }) => id;
