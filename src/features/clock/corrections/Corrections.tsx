/*
 * Draws one section for each missed punch that selectCorrectionStatuses finds in the clock state.
 * A section looks up the names of the position and the location, shows how far the correction has
 * come as a chip, and hands the whole status on to CorrectionForm. Nothing is stored here: a new
 * status in the clock state redraws the chip and the form.
 */
import { format } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { AbsenceChip } from '#/ui/redesign/AbsenceChip';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { ClockPage } from '../ClockPage';
import { useClockSelector } from '../clockContext';
import { CorrectionForm } from './CorrectionForm';
import {
  type CorrectionStatus,
  selectCorrectionStatuses,
  selectLocationLookup,
  selectPositionLookup,
} from './correctionStatuses';
import { DisplayRow } from './rows';

/** The missed punches of the last days, each with a form for the missing time. */
export const Corrections = () => {
  const navigation = useTypedNavigation();
  const statuses = useClockSelector(selectCorrectionStatuses);
  const goBack = () => navigation.goBack();
  // Android's own back and the page's back button share one function, so both leave in the same
  // way.
  useOnBackAndroid({ cb: goBack });
  return (
    <ClockPage title={t('Correct Missed Punches')} goBack={goBack}>
      <View style={styles.sections}>
        {statuses.map((correction) => (
          <Section key={correction.availableCorrection.timeEntryId} {...correction} />
        ))}
      </View>
    </ClockPage>
  );
};

const Section = (correction: CorrectionStatus) => {
  const { timeEntryStartDate, positionId, locationId } = correction.availableCorrection;
  // The id may be null and the lookup holds only what the person's own data names, so the result
  // may be undefined. With a position title, the location becomes the second line of the row;
  // without one, the location's name moves up to the first. If neither is found, no row is drawn.
  const position = useClockSelector(selectPositionLookup)[positionId ?? ''];
  const location = useClockSelector(selectLocationLookup)[locationId ?? ''];
  const type = correction.type === 'missedClockIn' ? 'Clock In' : 'Clock Out';
  return (
    <View>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Missed Punch: {{type}}', { type }).toUpperCase()}
        </Text>
        <Chip status={correction.state?.status.type} />
        <Text style={styles.day}>{format(readDate(timeEntryStartDate), 'EEE, LLL d').toUpperCase()}</Text>
      </View>
      <View style={styles.form}>
        {(position || location) && (
          <DisplayRow
            label={t('Position')}
            value={position?.title || location?.name}
            subValue={position?.title && location?.name}
          />
        )}
        <CorrectionForm {...correction} />
      </View>
    </View>
  );
};

/**
 * Shows nothing before a correction is sent or while it is under way. The last line catches each
 * status not named above it, so a new kind of status would show as an error until it gets a line
 * of its own.
 */
const Chip = ({ status }: { status?: NonNullable<CorrectionStatus['state']>['status']['type'] }) => {
  if (!status || status === 'sending') return null;
  if (status === 'complete') return <AbsenceChip variant="success">{t('Submitted')}</AbsenceChip>;
  if (status === 'overtaken') return <AbsenceChip variant="warning">{t('Entered')}</AbsenceChip>;
  return <AbsenceChip variant="error">{t('Error')}</AbsenceChip>;
};

/**
 * `as const` keeps fontWeight as the literal '600'; widened to string, it would not fit React
 * Native's type for text styles.
 */
const text = { fontSize: getResponsiveValue(12), lineHeight: getResponsiveValue(16), fontWeight: '600' } as const;

const styles = StyleSheet.create({
  sections: { padding: SIDE_PADDING_IOS, gap: getResponsiveValue(24) },
  titleRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    marginBottom: getResponsiveValue(8),
  },
  title: { ...text, flexShrink: 1, color: colorsV2.deepBlue100 },
  day: { ...text, flexGrow: 1, textAlign: 'right', color: colorsV2.deepBlue60 },
  form: { paddingHorizontal: getResponsiveValue(12), borderRadius: 4, backgroundColor: colorsV2.gray10 },
});
