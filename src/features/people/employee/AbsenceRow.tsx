import { openAbsence } from '#/core/routes/openAbsence';
import { ADMIN_ADD_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useAppStore } from '#/core/store/rootState';
import { EmployeeAbsenceListItem } from '#/ui/absences/EmployeeAbsenceListItem';
import type { ListedAbsence } from '#/ui/absences/useItem';
import { SectionRow } from '../person/SectionRow';

/** An absence of the person: pressed, it opens, for those who may change absences. */
export function AbsenceRow({ absence }: { absence: ListedAbsence }) {
  const store = useAppStore();
  const canOpen = useHasPage(ADMIN_ADD_ROUTE);
  return (
    <SectionRow onPress={canOpen ? () => openAbsence(store, { absenceId: absence.id }) : undefined}>
      <EmployeeAbsenceListItem absence={absence} />
    </SectionRow>
  );
}
