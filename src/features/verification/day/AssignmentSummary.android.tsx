/*
 * Draws the body of a list row in the Android look from the texts of `describeDay`. The type
 * leaves out `reason`, since this look names whom the substitute stands in for instead; the row
 * passes it all the same, and it isn't drawn. The pie takes a percentage, so a `dayPortion` of 0.5
 * becomes 50. An empty pay text is left out together with its margin.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Dot } from '#/ui/Dot';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { VerifiedIcon } from '#/ui/VerifiedIcon';
import { WorkingDayPie } from '#/ui/WorkingDayPie';
import type { AssignmentSummaryProps } from './assignmentSummaryProps';

/** What the list says of a day. */
export const AssignmentSummary = ({ name, dayPortion, ...day }: Omit<AssignmentSummaryProps, 'reason'>) => (
  <View style={styles.body}>
    <Text style={styles.name}>{name}</Text>
    <View style={styles.columns}>
      <Text style={[styles.line, styles.shrinking]}>
        {day.standsInFor}
        <Dot />
        {day.assignment}
      </Text>
      {day.isVerified && <VerifiedIcon />}
    </View>
    <View style={styles.columns}>
      <WorkingDayPie percentage={dayPortion * 100} radius={8} />
      {Boolean(day.pay) && <Text style={[styles.line, styles.afterPie]}>{day.pay}</Text>}
      <Text style={[styles.line, styles.afterPie, styles.grey]}>{day.hours}</Text>
    </View>
    <Text style={styles.line}>
      {`${t('Pay')}: ${day.payCode}`}
      <Dot />
      <Text style={styles.grey}>{`${day.title} Teacher`}</Text>
    </Text>
    <Text style={styles.line}>
      {`${t('Acct')}: ${day.accountingCode}`}
      <Dot />
      <Text style={styles.grey}>{day.school}</Text>
    </Text>
  </View>
);

/**
 * `shrinking` lets a long first column wrap, so that it doesn't push the verified icon out of the
 * row. `afterPie` spaces whatever follows the pie, with or without a pay text.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: getResponsiveValue(2) },
  name: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  columns: { flexDirection: 'row', alignItems: 'center' },
  shrinking: { flexShrink: 1 },
  afterPie: { marginLeft: getResponsiveValue(8) },
  grey: { color: colors.doveGray },
});
