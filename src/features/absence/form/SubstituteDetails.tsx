/*
 * Chooses what stands in the place of the substitute details: an error with a retry, a waiting
 * indicator or the list of vacancies. All of it follows from two fields of the form state, the
 * awaited projection and the server's error. A retry goes through the machine, so this component
 * keeps no state of its own.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { ProjectionError } from './ProjectionError';
import { VacancySection } from './VacancySection';

const { form } = absenceV2SelectorsMolecule;

/** Who covers for the employee. The server says it anew after each change of the days. */
export function SubstituteDetails({ toVacancyScreen }: { toVacancyScreen: (positionId: string) => void }) {
  const dispatch = useAppDispatch();
  // An undefined projection means that nothing is being waited for, not that the request failed.
  const loadingProjection = useLoadedAbsenceV2Selector((state) => form(state).awaitedProjection !== undefined);
  const projectionServerError = useLoadedAbsenceV2Selector((state) => form(state).serverError);
  // The error is looked at first, so it is shown even if a projection is marked as awaited.
  if (projectionServerError) {
    return (
      <ProjectionError
        error={projectionServerError}
        onRetry={() => dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.retryProjection()))}
      />
    );
  }
  if (!loadingProjection) return <VacancySection toVacancyScreen={toVacancyScreen} />;
  return (
    <ActivityIndicator
      accessibilityLabel={t('Loading')}
      accessibilityRole="progressbar"
      color={colorsV2.red100}
      size="large"
      style={styles.waiting}
    />
  );
}

const styles = StyleSheet.create({ waiting: { marginVertical: getResponsiveValue(24) } });
