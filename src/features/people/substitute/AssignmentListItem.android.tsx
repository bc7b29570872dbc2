import { StyleSheet, Text, View } from 'react-native';
import { fullName } from '#/core/utils/fullName';
import { Dot } from '#/ui/Dot';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLineLimit } from '#/ui/useLineLimit';
import { type AssignmentListItemProps, numberOf } from './assignmentListItemProps';

/** What a list says of a substitute's assignment, or of a job for them. */
export const AssignmentListItem = (item: AssignmentListItemProps) => {
  const facts = [item.payInfoSummaryLabel, item.time, numberOf(item)].filter(Boolean);
  const employee = fullName(item.absence?.employee);
  return (
    <View style={styles.body}>
      <Text style={styles.date}>{item.date}</Text>
      <View style={styles.facts}>
        <Text numberOfLines={useLineLimit(1)} style={[styles.line, styles.school]}>
          {item.district}
        </Text>
        {facts.length > 0 && <Dot />}
        {facts.map((fact, index) => (
          <Text key={fact} style={[styles.line, fact !== item.payInfoSummaryLabel && styles.grey]}>
            {fact}
            {index < facts.length - 1 && <Dot />}
          </Text>
        ))}
      </View>
      <Text style={styles.line}>
        {item.position}
        {employee !== '' && <Dot />}
        <Text style={styles.grey}>{employee}</Text>
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center', minHeight: getResponsiveValue(76), gap: getResponsiveValue(2) },
  date: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  facts: { flexDirection: 'row', flexWrap: 'wrap' },
  school: { maxWidth: '55%' },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  grey: { color: colors.doveGray },
});
