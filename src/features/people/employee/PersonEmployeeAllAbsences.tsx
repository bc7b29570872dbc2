/*
 * Connects `useGetAllAbsences`, which supplies the title, the query, the rows and the way to a
 * single absence, with the shared list page, and draws each row as an `AbsenceRow`.
 */
import { PersonListPage } from '../person/PersonListPage';
import { AbsenceRow } from './AbsenceRow';
import { useGetAllAbsences } from './useGetAllAbsences';

/** A person's absences of the whole school year. */
export function PersonEmployeeAllAbsences() {
  const { loading, pageTitle, query, absences, navigateToAbsence } = useGetAllAbsences();
  return (
    <PersonListPage
      title={pageTitle}
      loading={loading}
      query={query}
      rows={absences}
      keyExtractor={getId}
      renderItem={(absence) => <AbsenceRow absence={absence} onPress={navigateToAbsence} />}
    />
  );
}

const getId = ({ id }: { id: string }) => id;
