import { recordEntries, recordFromEntries, recordValues } from '../foundations/records';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';
import type { AbsencePrearrangeState } from './AbsencePrearrangeState';

/** Nobody is arranged for a day on which the vacancy has no shift any more. */
export function updateAbsencePrearrangeFromProjection(
  state: AbsencePrearrangeState | undefined,
  vacancy: Pick<ProjectedAbsenceVacancy, 'details'>,
): AbsencePrearrangeState | undefined {
  if (!state) return undefined;
  const dates = new Set(recordValues(vacancy.details).map((detail) => detail.startDate));
  return {
    ...state,
    assignments: recordFromEntries(recordEntries(state.assignments).filter(([date]) => dates.has(date))),
  };
}
