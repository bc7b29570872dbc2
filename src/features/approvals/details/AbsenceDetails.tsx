/*
 * Draws the reasons of an absence as a table of what is used and what remains, with two notes
 * below it. The rows come ready from useAbsenceDetailsData and wait inside QueryContent, while the
 * headings and the notes stand outside it and do not depend on those queries. The headings are
 * hidden from screen readers, so each row repeats their words in a label of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { DetailsText } from './DetailsText';
import type { getAbsenceReasons } from './getAbsenceReasons';
import type { useAbsenceDetailsData } from './useAbsenceDetailsData';

type Props = ReturnType<typeof useAbsenceDetailsData> & {
  absence: { notesToApprover: string | null; adminOnlyNotes: string | null };
};

/** What an absence takes and what is left, and what was written about it. */
export const AbsenceDetails = ({ absence, absenceReasons, queries }: Props) => (
  <View style={styles.section}>
    <View aria-hidden style={[styles.row, styles.shaded]}>
      <Text style={[styles.cell, styles.column]}>{t('Reason')}</Text>
      <Text style={[styles.cell, styles.column, styles.used]}>{t('Used')}</Text>
      <Text style={[styles.cell, styles.column, styles.remaining]}>{t('Remaining')}</Text>
    </View>
    <QueryContent query={queries}>
      {() => (
        <>
          {absenceReasons.map((row, index) => (
            <Row key={row.id} {...row} isShaded={index % 2 === 1} />
          ))}
        </>
      )}
    </QueryContent>
    <View style={styles.notes}>
      <DetailsText label={t('notesToAdmin')} text={absence.notesToApprover} emptyText={t('No notes')} />
      <DetailsText label={t('Administrator comments')} text={absence.adminOnlyNotes} emptyText={t('No comments')} />
    </View>
  </View>
);

type AbsenceReason = ReturnType<typeof getAbsenceReasons>[number] & { isShaded: boolean };

/**
 * A reason without a balance has neither a tracking type nor usage texts, so its middle cell stays
 * empty beside "Not tracked".
 */
const Row = ({ name, remainingBalanceText: remaining, isShaded, ...usage }: AbsenceReason) => {
  const { Daily, Hourly } = AbsenceReasonTrackingTypeId;
  // With a balance both usage texts are there, in days and in hours, and the tracking type decides
  // which one is shown. Any type but these two shows no usage.
  const used =
    usage.absenceReasonTrackingType === Daily
      ? usage.dailyUsageText
      : usage.absenceReasonTrackingType === Hourly
        ? usage.hourlyUsageText
        : undefined;
  // The row is read out as one element, for example "Sick (Leave), Used 0.3 days, Remaining 1
  // day". Without a usage the middle part is filtered out: "Jury duty, Remaining 3.9".
  const label = [name, used && `${t('Used')} ${used}`, `${t('Remaining')} ${remaining}`].filter(Boolean).join(', ');
  return (
    <View accessible role="group" accessibilityLabel={label} style={[styles.row, isShaded && styles.shaded]}>
      <Text style={[styles.cell, styles.name]}>{name}</Text>
      <Text style={[styles.cell, styles.used]}>{used}</Text>
      <Text style={[styles.cell, styles.remaining]}>{remaining}</Text>
    </View>
  );
};

/**
 * Each cell takes an equal share of a row, which keeps the headings above their columns. In the
 * headings the column style comes after the cell style, so its smaller size and paler colour win.
 */
const styles = StyleSheet.create({
  section: { paddingTop: getResponsiveValue(20) },
  row: {
    flexDirection: 'row',
    gap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
  shaded: { backgroundColor: colors.grey6 },
  cell: { flex: 1, fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  column: { fontSize: getResponsiveValue(13), color: 'rgba(0, 0, 0, 0.5)' },
  name: { fontWeight: 'bold' },
  used: { textAlign: 'center' },
  remaining: { textAlign: 'right' },
  notes: {
    marginHorizontal: SIDE_PADDING_IOS,
    paddingBottom: getResponsiveValue(20),
    borderBottomWidth: 1,
    borderColor: colors.grey3,
  },
});
