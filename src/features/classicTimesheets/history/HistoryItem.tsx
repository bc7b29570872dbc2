import { StyleSheet, Text, View } from 'react-native';
import { SUBMISSION_STATUS_DESCRIPTION } from '#/core/constants/timesheets';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useItem } from './useItem';
import type { TimesheetRecord } from './useTimesheetHistory';

type Props = { timesheet: TimesheetRecord; selectedYear: { id: string } };

/** A pay period, with what was worked in it. */
export const HistoryItem = ({ timesheet, selectedYear }: Props) => {
  const item = useItem({ timesheet, selectedYear });
  const { dates, payDate, paidTimeTotal, scheduledTotal, variance, hasExceptions, onItemPress } = item;
  const [status] = timesheet.submissionStatuses ?? [];
  return (
    <Touchable accessibilityRole="button" onPress={onItemPress} style={styles.row}>
      <View style={styles.line}>
        <Text style={[styles.text, styles.fact]}>
          <Text style={styles.dates}>{dates}</Text>
          <Text style={styles.dimmed}>{payDate}</Text>
        </Text>
        <View style={styles.hours}>
          <Text style={[styles.text, styles.red]}>{`${paidTimeTotal} | ${scheduledTotal}`}</Text>
          {hasExceptions && (
            <View accessible accessibilityLabel={t('Exceptions')} accessibilityRole="image">
              <MaterialIcon set={MATERIAL_ICON_SET} name="error-outline" color="#F12B2C" size={22} />
            </View>
          )}
        </View>
      </View>
      <View style={styles.line}>
        <Text style={[styles.text, styles.fact]}>
          <Text style={styles.dimmed}>{`${t('Position')}: `}</Text>
          {timesheet.employee?.currentPositions?.[0]?.title}
        </Text>
        {variance !== 0 && (
          <Text style={[styles.text, styles.red]}>
            {`${t('Variance')}: ${variance > 0 ? '+' : ''}${variance.toFixed(2)}`}
          </Text>
        )}
      </View>
      <Text style={styles.text}>
        <Text style={styles.dimmed}>{`${t('Status')}: `}</Text>
        {status ? SUBMISSION_STATUS_DESCRIPTION[status] : t('Unknown')}
      </Text>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    gap: getResponsiveValue(2),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey5,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  text: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(22), color: colors.black },
  fact: { flexShrink: 1 },
  dates: { fontSize: getResponsiveValue(16), fontWeight: 'bold' },
  dimmed: { color: colors.doveGray },
  hours: { flexDirection: 'row', gap: getResponsiveValue(4) },
  red: { color: colors.red },
});
