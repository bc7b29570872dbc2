import { isIos } from '#/core/platform';
import { openVacancy } from '#/core/routes/openVacancy';
import { ADMIN_ADD_ROUTE, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useOpenAbsence } from '#/core/routes/useOpenAbsence';
import { useAppStore } from '#/core/store/rootState';

/** A day of an assignment, or a job that is still open. */
export interface OfVacancy {
  vacancy: { id: string; absence: { id: string } | null } | null;
}

/** Opens the absence that somebody stands in for, or else the vacancy, as far as the person may. */
export function useNavigateToAssignment() {
  const store = useAppStore();
  const openAbsence = useOpenAbsence();
  const hasVacancies = useHasPage(isIos ? ADMIN_ADD_ROUTE : ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE);
  return {
    canNavigate: ({ vacancy }: OfVacancy) =>
      vacancy?.absence ? Boolean(openAbsence) : Boolean(vacancy) && hasVacancies,
    navigateToAssignment({ vacancy }: OfVacancy) {
      if (vacancy?.absence) openAbsence?.(vacancy.absence.id);
      else if (vacancy && hasVacancies) openVacancy(store, vacancy.id);
    },
  };
}

/** The number of the absence or, without one, of the vacancy. */
export const extractVacOrAbsItemId = ({ vacancy }: OfVacancy) => {
  if (vacancy?.absence?.id) return `#${vacancy.absence.id}`;
  return vacancy?.id ? `#V${vacancy.id}` : '';
};
