/*
 * Draws one assignment or job for iOS in four lines: the date, the district, the pay label with
 * time and number, and the position with the employee. The gaps and dots between them are
 * characters inside the texts, written only if what they depend on is there. Notes show as an icon
 * beside the date, without their text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fullName } from '#/core/utils/fullName';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { useLineLimit } from '#/ui/useLineLimit';
import { type AssignmentListItemProps, numberOf } from './assignmentListItemProps';

/** What a list says of a substitute's assignment, or of a job for them. */
export const AssignmentListItem = (item: AssignmentListItemProps) => {
  // The dot depends on the number alone, while the gap before the time needs both a pay label and
  // a time. A label `Full day` without a time and a number `#12` give `Full day • #12`.
  const number = numberOf(item);
  const employee = fullName(item.absence?.employee);
  // The test of `notes` is a ternary because it stands in a `View`, where React Native takes no
  // bare text, not even an empty string. The `&&` chains below may yield one, since they stand
  // inside a `Text`.
  return (
    <View style={styles.body}>
      <View style={styles.firstLine}>
        <Text style={styles.date}>{item.date}</Text>
        {item.notes ? (
          <MaterialIcon
            set={MATERIAL_COMMUNITY_ICON_SET}
            name="note-outline"
            color={colors.grey1}
            size={getResponsiveValue(20)}
            style={styles.note}
          />
        ) : null}
      </View>
      <Text numberOfLines={useLineLimit(1)} style={styles.line}>
        {item.district}
      </Text>
      <Text style={styles.line}>
        {item.payInfoSummaryLabel}
        {item.payInfoSummaryLabel && item.time && '\u00a0\u00a0\u00a0'}
        <Text style={styles.grey}>
          {item.time}
          {number && '\u00a0•\u00a0'}
        </Text>
        <Text style={styles.grey}>{number}</Text>
      </Text>
      <Text style={styles.line}>
        {item.position}
        {item.position && employee && <Text style={styles.grey}>{'\u00a0\u00a0\u00a0•\u00a0'}</Text>}
        <Text style={styles.grey}>{employee}</Text>
      </Text>
    </View>
  );
};

/**
 * `flexShrink` lets a long date wrap instead of pushing the note icon out of the line.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: getResponsiveValue(2) },
  firstLine: { flexDirection: 'row', justifyContent: 'space-between' },
  date: {
    flexShrink: 1,
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  note: { transform: [{ rotate: '90deg' }] },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  grey: { color: colors.doveGray },
});
