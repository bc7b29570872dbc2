/*
 * Draws one assignment or job for Android in three parts: the date, the district with the facts
 * that are known, and the position with the employee. The facts wrap as words do, and a dot leads
 * each of them. The styles move the dot of a fact that begins a line out of the visible area, so
 * no measuring is needed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fullName } from '#/core/utils/fullName';
import { Dot } from '#/ui/Dot';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLineLimit } from '#/ui/useLineLimit';
import { type AssignmentListItemProps, numberOf } from './assignmentListItemProps';

/** What a list says of a substitute's assignment, or of a job for them. */
export const AssignmentListItem = (item: AssignmentListItemProps) => {
  const schoolLines = useLineLimit(1);
  // Empty facts are dropped here, so no dot stands without a text. The text also tells the pay
  // label, which stays black, from the grey facts.
  const facts = [item.payInfoSummaryLabel, item.time, numberOf(item)].filter(Boolean);
  const employee = fullName(item.absence?.employee);
  return (
    <View style={styles.body}>
      <Text style={styles.date}>{item.date}</Text>
      <View style={styles.facts}>
        <View style={styles.wrapping}>
          <Text numberOfLines={schoolLines} style={[styles.line, styles.school]}>
            {item.district}
          </Text>
          {facts.map((fact) => (
            <View key={fact} style={styles.fact}>
              <Text style={[styles.line, styles.grey, styles.dot]}>•</Text>
              <Text style={[styles.line, fact !== item.payInfoSummaryLabel && styles.grey]}>{fact}</Text>
            </View>
          ))}
        </View>
      </View>
      <Text style={styles.line}>
        {item.position}
        {employee !== '' && <Dot />}
        <Text style={styles.grey}>{employee}</Text>
      </Text>
    </View>
  );
};

/**
 * The dot's box is as wide as the shift of `wrapping` to the left. Before scaling, a fact that
 * begins a line starts at -18: its dot is clipped and its text begins at 0. The district has no
 * dot and gets the 18 back as a margin.
 */
const DOT_WIDTH = getResponsiveValue(18);

/**
 * With one line in each part, 24 + 20 + 20 and two gaps of 2 make 68 of the minimum 76 before
 * scaling, and the rest is shared above and below.
 */
const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center', minHeight: getResponsiveValue(76), gap: getResponsiveValue(2) },
  date: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  // The dot before a fact that begins a line lies outside.
  facts: { overflow: 'hidden' },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -DOT_WIDTH },
  school: { maxWidth: '55%', marginLeft: DOT_WIDTH },
  fact: { flexDirection: 'row' },
  dot: { width: DOT_WIDTH, textAlign: 'center' },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  grey: { color: colors.doveGray },
});
