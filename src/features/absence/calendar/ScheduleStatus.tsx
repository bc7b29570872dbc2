/*
 * Lays a line over the bottom of the calendar that tells how the loading of the schedule stands: a
 * spinner, an error with a button, or nothing. Both states are read from the ui part of the
 * absence's store. Loading again is left to the caller, whose onRetry goes to the button and to
 * useServerBack alike.
 */
import { StyleSheet, View } from 'react-native';
import { errorText } from '#/core/api/errors';
import { t } from '#/core/text';
import { useServerBack } from '#/ui/page/useServerBack';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Spinner } from '#/ui/Spinner';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

/** Why the days of a month can't be chosen yet: what is known of them is on its way, or didn't come. */
export const ScheduleStatus = ({ onRetry }: { onRetry: () => void }) => {
  const { scheduleError, scheduleTimerId } = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.ui);
  // The error goes first: if a timer id is set as well, the message and its button show instead of
  // the spinner.
  if (scheduleError) return <Failed error={scheduleError} onRetry={onRetry} />;
  // Compared with undefined and not by truthiness, so an id of 0 would still count as loading.
  if (scheduleTimerId === undefined) return null;
  return (
    <View accessible aria-busy accessibilityLabel={t('Loading')} style={styles.line}>
      <Spinner size={getResponsiveValue(20)} color={colorsV2.red100} />
    </View>
  );
};

/**
 * A component of its own, so that useServerBack is in use only while an error shows. Hooks can't
 * be called conditionally in ScheduleStatus itself.
 */
const Failed = ({ error, onRetry }: { error: unknown; onRetry: () => void }) => {
  useServerBack(onRetry);
  return (
    <View style={[styles.line, styles.failed]}>
      <AbsenceTypography variant="subText" error style={styles.text}>
        {errorText(error)}
      </AbsenceTypography>
      <Touchable accessibilityRole="button" onPress={onRetry} style={styles.retry}>
        <AbsenceTypography variant="bold" style={{ color: colorsV2.red100 }}>
          {t('Try again')}
        </AbsenceTypography>
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  // Over the last week: most months don't reach it.
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  failed: { gap: 12, backgroundColor: colorsV2.white },
  text: { flexShrink: 1 },
  retry: { minHeight: 44, justifyContent: 'center' },
});
