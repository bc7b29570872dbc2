/*
 * Reads the vacancy of one position out of `vacanciesByPositionId`. There may be none, so the
 * readers give undefined or a fallback instead of throwing. The errors come in several shapes, and
 * each error selector looks whether its field is there before it reads it.
 */
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { absenceV2SelectorsMolecule } from './absenceV2Selectors';
import type { AbsenceVacancyView } from './getVacancyViews';
import { absenceV2PositionIdMolecule, type Molecule, scopedSelectors } from './scopes';

const { employee, form, originalVacancies, role, vacanciesByPositionId } = absenceV2SelectorsMolecule;

/**
 * One shared record, so that readers get the same empty lookup each time while there is no
 * vacancy.
 */
const noLocations: AbsenceVacancyView['locationLookup'] = {};

const selectorsOfVacancy = scopedSelectors((positionId: string) => {
  const vacancy = (state: RootState) => vacanciesByPositionId(state)[positionId];
  const errors = (state: RootState) => vacancy(state)?.errors;
  return {
    /** Missing once the absence needs nobody for this position any more. */
    vacancy,
    // Looked up with the employee, not in the vacancy, so it can be found even while there is no
    // vacancy.
    position: (state: RootState) => employee(state).effectivePositions.find(({ id }) => id === positionId),
    dataArg: (state: RootState) => vacancy(state)?.dataArg,
    // The `form` that is called here is the selector of the whole absence from above, not this
    // property.
    form: (state: RootState) => form(state).vacancies[positionId],
    original: (state: RootState) => originalVacancies(state)?.[positionId],
    locations: (state: RootState) => vacancy(state)?.locationLookup ?? noLocations,
    title: (state: RootState) => vacancy(state)?.positionTitle ?? t('<Unknown>'),
    // An admin may assign even without a vacancy; for others a missing vacancy counts as not
    // approved.
    canAssignAtAll: (state: RootState) =>
      role(state) === 'admin' || (vacancy(state)?.isApprovedForSubJobSearch ?? false),
    conflictError: (state: RootState) => {
      const found = errors(state);
      return found && 'timeConflict' in found ? found.timeConflict : undefined;
    },
    notesError: (state: RootState) => {
      const found = errors(state);
      return found && 'notesToReplacement' in found ? found.notesToReplacement : undefined;
    },
    detailErrors: (state: RootState) => {
      const found = errors(state);
      return found && 'details' in found ? found.details : undefined;
    },
  };
});

/** Of the vacancy that the absence makes for one position. */
export const absenceV2SharedVacancySelectors: Molecule<ReturnType<typeof selectorsOfVacancy>> = (scope) =>
  selectorsOfVacancy(absenceV2PositionIdMolecule(scope));
