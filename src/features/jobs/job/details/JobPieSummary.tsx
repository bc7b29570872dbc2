/*
 * Shows how long a job lasts as one row: a pie on the left, and on the right a label above a line
 * of hours. The share of a day decides the pie, while the times and the flag for various times
 * decide the text, so neither checks the other.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { getPeriodName } from '#/core/time/periods';
import { formatWorkingHours } from '#/core/time/times';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { WorkingDayPie } from '#/ui/WorkingDayPie';
import type { JobDay } from './JobDay';

type Props = {
  summaryLabel?: string | null;
  startTime: string;
  endTime: string;
  /**
   * Above 0.5 the pie is full; 0.5, less, null or nothing at all gives half a pie. So 0.6 draws
   * 100 and 0.5 draws 50.
   */
  totalDayPortion?: number | null;
  isVariousTime?: boolean;
  /** The period of an only day is named, too. */
  vacancyDetails?: readonly JobDay[];
};

/** How long one works: what it is paid as, and from when to when. */
export const JobPieSummary = ({
  summaryLabel,
  startTime,
  endTime,
  totalDayPortion,
  isVariousTime,
  vacancyDetails,
}: Props) => {
  // Is `false` unless there is exactly one day, and then the line ends after the hours, without a
  // bullet.
  const period = vacancyDetails?.length === 1 && getPeriodName(vacancyDetails[0]);
  return (
    <View style={styles.row}>
      <WorkingDayPie radius={16} percentage={(totalDayPortion ?? 0) > 0.5 ? 100 : 50} />
      <View style={styles.lines}>
        <Text style={styles.label}>{summaryLabel}</Text>
        <Text style={styles.time}>
          {isVariousTime ? t('Various') : formatWorkingHours(startTime, endTime)}
          {period && ` • ${period}`}
        </Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: getResponsiveValue(16) },
  lines: { flex: 1, marginLeft: getResponsiveValue(12) },
  label: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    color: colors.black,
  },
  time: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
});
