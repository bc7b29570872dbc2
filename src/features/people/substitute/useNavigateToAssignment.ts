import { isIos } from '#/core/platform';
import { openAbsence } from '#/core/routes/openAbsence';
import { openVacancy } from '#/core/routes/openVacancy';
import { ADMIN_ADD_ROUTE, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useAppStore } from '#/core/store/rootState';

/** A day of an assignment, or a job that is still open. */
export interface OfVacancy {
  vacancy: { id: string; absence: { id: string } | null } | null;
}

/** Opens the absence that somebody stands in for, or else the vacancy. Undefined where the person may open neither. */
export function useNavigateToAssignment() {
  const store = useAppStore();
  const hasAbsences = useHasPage(ADMIN_ADD_ROUTE);
  const hasVacancies = useHasPage(isIos ? ADMIN_ADD_ROUTE : ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE);
  return ({ vacancy }: OfVacancy) => {
    if (vacancy?.absence) return hasAbsences ? () => openAbsence(store, { absenceId: vacancy.absence?.id }) : undefined;
    return vacancy && hasVacancies ? () => openVacancy(store, vacancy.id) : undefined;
  };
}

/** The number of the absence or, without one, of the vacancy. */
export const extractVacOrAbsItemId = ({ vacancy }: OfVacancy) => {
  if (vacancy?.absence?.id) return `#${vacancy.absence.id}`;
  return vacancy?.id ? `#V${vacancy.id}` : '';
};
