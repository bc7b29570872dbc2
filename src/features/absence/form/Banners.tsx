/*
 * Shows the notices that belong above an absence. The FMLA banner is always rendered and gets the
 * organisation and the saved absence to work with. The notice about changed positions or schedules
 * depends on a selector over the saved days.
 */
import { StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { Banner } from '#/ui/banners/Banner';
import { FmlaBanner } from '#/ui/banners/FmlaBanner';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const { orgId, originalAbsence, originalAbsenceDates } = absenceV2SelectorsMolecule;

/** Whether the employee's work changed on some day after the absence was entered. */
const selectShowPositionScheduleWarning = createSelector([originalAbsenceDates], (days) =>
  Object.values(days).some(({ affectedByEventLogIds }) => (affectedByEventLogIds?.length ?? 0) > 0),
);

export function Banners() {
  // One day with at least one event id is enough, and a missing list counts as empty. Days with
  // null, [] and one id give true; null and [] alone give false.
  const showPositionScheduleWarning = useLoadedAbsenceV2Selector(selectShowPositionScheduleWarning);
  // The selectors in the props are hooks, so they must stay outside the conditional part below.
  return (
    <>
      <FmlaBanner
        orgId={useLoadedAbsenceV2Selector(orgId)}
        originalAbsence={useLoadedAbsenceV2Selector(originalAbsence)}
      />
      {showPositionScheduleWarning && (
        <Banner
          status="info"
          style={styles.banner}
          text={t(
            'The position(s) and/or schedule(s) have been updated after this absence was created.  Please review and ensure the details are accurate.',
          )}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ banner: { marginVertical: getResponsiveValue(8) } });
