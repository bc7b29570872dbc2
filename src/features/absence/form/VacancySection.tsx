/*
 * Lists one card for each position that has a vacancy, under a common heading. The position id
 * travels through a provider to the card and through the callback to the page that opens.
 */
import { t } from '#/core/text';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { AbsenceV2PositionIdProvider } from '../screen/scopes';
import { SectionTitle } from './SectionTitle';
import { VacancyItem } from './VacancyItem';

/**
 * Sorting works on the fresh array from Object.values, so the state isn't reordered. A vacancy
 * without a title is compared as an empty text and comes first.
 */
const selectPositionIds = createSelector([absenceV2SelectorsMolecule.vacanciesByPositionId], (vacancies) =>
  Object.values(vacancies)
    .sort((a, b) => (a.positionTitle ?? '').localeCompare(b.positionTitle ?? ''))
    .map(({ positionId }) => positionId),
);

export function VacancySection({ toVacancyScreen }: { toVacancyScreen: (positionId: string) => void }) {
  const positionIds = useLoadedAbsenceV2Selector(selectPositionIds);
  // Without vacancies the heading disappears too.
  if (positionIds.length === 0) return null;
  return (
    <>
      <SectionTitle>{t('Substitute details')}</SectionTitle>
      {positionIds.map((positionId) => (
        <AbsenceV2PositionIdProvider key={positionId} positionId={positionId}>
          <VacancyItem toVacancyScreen={() => toVacancyScreen(positionId)} />
        </AbsenceV2PositionIdProvider>
      ))}
    </>
  );
}
