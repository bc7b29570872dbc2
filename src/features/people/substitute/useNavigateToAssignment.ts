import { useOpenAbsence } from '#/core/routes/useOpenAbsence';
import { useOpenVacancy } from '#/core/routes/useOpenVacancy';

/** A day of an assignment, or a job that is still open. */
export interface OfVacancy {
  vacancy: { id: string; absence: { id: string } | null } | null;
}

/** Opens the absence that somebody stands in for, or else the vacancy, as far as the person may. */
export function useNavigateToAssignment() {
  const openAbsence = useOpenAbsence();
  const openVacancy = useOpenVacancy();
  return {
    canNavigate: ({ vacancy }: OfVacancy) => Boolean(vacancy && (vacancy.absence ? openAbsence : openVacancy)),
    navigateToAssignment({ vacancy }: OfVacancy) {
      if (vacancy?.absence) openAbsence?.(vacancy.absence.id);
      else if (vacancy) openVacancy?.(vacancy.id);
    },
  };
}

/** The number of the absence or, without one, of the vacancy. */
export const extractVacOrAbsItemId = ({ vacancy }: OfVacancy) => {
  if (vacancy?.absence?.id) return `#${vacancy.absence.id}`;
  return vacancy?.id ? `#V${vacancy.id}` : '';
};
