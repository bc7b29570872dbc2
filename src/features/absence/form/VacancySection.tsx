import { StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { AbsenceV2PositionIdProvider } from '../screen/scopes';
import { VacancyItem } from './VacancyItem';

const selectPositionIds = createSelector([absenceV2SelectorsMolecule.vacanciesByPositionId], (vacancies) =>
  Object.values(vacancies)
    .sort((a, b) => (a.positionTitle ?? '').localeCompare(b.positionTitle ?? ''))
    .map(({ positionId }) => positionId),
);

export function VacancySection({ toVacancyScreen }: { toVacancyScreen: (positionId: string) => void }) {
  const positionIds = useLoadedAbsenceV2Selector(selectPositionIds);
  if (positionIds.length === 0) return null;
  return (
    <>
      <AbsenceTypography variant="subheader" style={styles.header}>
        {t('Substitute details')}
      </AbsenceTypography>
      {positionIds.map((positionId) => (
        <AbsenceV2PositionIdProvider key={positionId} positionId={positionId}>
          <VacancyItem toVacancyScreen={() => toVacancyScreen(positionId)} />
        </AbsenceV2PositionIdProvider>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(24),
    marginBottom: getResponsiveValue(4),
  },
});
