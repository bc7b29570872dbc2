/*
 * Gives the titles and filters for choosing a substitute. The scope supplies the position and, if
 * it holds both a date and a shift id, the shift; the big title then puts the day before the title
 * of the vacancy.
 */
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { dateStr, initialAssignmentFilters } from '../machine';
import { absenceV2SelectorsMolecule } from './absenceV2Selectors';
import { absenceV2SharedVacancySelectors } from './absenceV2SharedVacancySelectors';
import {
  absenceV2MaybeVacancyDetailInfoMolecule,
  absenceV2PositionIdMolecule,
  type Molecule,
  scopedSelectors,
  type VacancyDetailInfo,
} from './scopes';

const { isCreate, ui } = absenceV2SelectorsMolecule;

/**
 * No shift is `null` here because the arguments pass through JSON as a key, where an undefined in
 * the list would come back as null anyway.
 */
const selectorsOfChoice = scopedSelectors((positionId: string, shift: VacancyDetailInfo | null) => {
  const { title } = absenceV2SharedVacancySelectors({ positionId });
  return {
    smallTitle: (state: RootState) => (isCreate(state) ? t('Prearrange substitute') : t('Assign substitute')),
    bigTitle: (state: RootState) =>
      shift
        ? t('{{date}}, {{title}}', { date: dateStr.toDayOfWeekFormat(shift.date), title: title(state) })
        : title(state),
    filters: (state: RootState) => ui(state).assignFilters ?? initialAssignmentFilters,
  };
});

/** Of the choice of a substitute, for one shift or for a whole vacancy. */
export const absenceV2SharedAssignSubSelectors: Molecule<ReturnType<typeof selectorsOfChoice>> = (scope) =>
  selectorsOfChoice(absenceV2PositionIdMolecule(scope), absenceV2MaybeVacancyDetailInfoMolecule(scope) ?? null);
