/*
 * Draws the body of a list row in the iOS look: name, reason, pay with its code, and school with
 * its accounting code. Only the reason has a limit on its lines; longer texts elsewhere wrap.
 * No-break spaces set the codes off, so that no line ends in the gap before them.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLineLimit } from '#/ui/useLineLimit';
import { VerifiedIcon } from '#/ui/VerifiedIcon';
import type { AssignmentSummaryProps } from './assignmentSummaryProps';

/**
 * Only the fields that this look draws. The row spreads the whole description into it, and the
 * others go unused.
 */
type Props = Pick<
  AssignmentSummaryProps,
  'name' | 'reason' | 'pay' | 'payCode' | 'school' | 'accountingCode' | 'isVerified'
>;

/** What the list says of a day. */
export const AssignmentSummary = ({ name, reason, pay, payCode, school, accountingCode, isVerified }: Props) => (
  <View style={styles.body}>
    <View style={styles.firstLine}>
      <Text style={styles.name}>{name}</Text>
      {isVerified && <VerifiedIcon />}
    </View>
    <Text numberOfLines={useLineLimit(1)} style={styles.line}>
      {reason}
    </Text>
    <Text style={styles.line}>
      {pay}
      <Text style={styles.code}>{`\u00a0\u00a0\u00a0Code: ${payCode}`}</Text>
    </Text>
    <Text style={styles.line}>
      {school}
      <Text style={styles.code}>{`\u00a0\u00a0Acct: ${accountingCode}`}</Text>
    </Text>
  </View>
);

/**
 * The name shrinks to leave room for the verified icon beside it.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: getResponsiveValue(2) },
  firstLine: { flexDirection: 'row', alignItems: 'center' },
  name: {
    flexShrink: 1,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  line: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  code: { color: colors.doveGray },
});
