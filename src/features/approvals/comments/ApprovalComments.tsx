/*
 * Renders what was said and decided on a request as one list, with the form for a new comment
 * beneath it. The two arrays go through getAllCommentsAndDecisions, which merges and sorts them,
 * and each entry then gets its heading from getApprovalActionText and getApproverName. The
 * component holds no state: every prop besides the two arrays goes straight on to LeaveComment, so
 * the typed text and the sending belong to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import {
  type ApprovalComment,
  type ApprovalDecision,
  getAllCommentsAndDecisions,
  getApprovalActionText,
  getApproverName,
} from './getAllCommentsAndDecisions';
import { LeaveComment, type LeaveCommentProps } from './LeaveComment';

type Props = LeaveCommentProps & {
  comments: readonly (ApprovalComment | null)[];
  decisions: readonly (ApprovalDecision | null)[];
};

/** What was said and decided on a request, and the field for another comment. */
export const ApprovalComments = ({ comments, decisions, ...leaveComment }: Props) => {
  // Null rows are gone after this call, so the code below reads an entry's fields without checks.
  // The order of the list is the order on screen.
  const entries = getAllCommentsAndDecisions(comments, decisions);
  return (
    <View style={styles.section}>
      {entries.length === 0 && <Text style={[styles.text, styles.bold]}>{t('No Comments')}</Text>}
      {entries.map((entry, index) => {
        // A plain comment has no action, so its heading is the name alone. An approval gives
        // 'Approved by ' with the space at its end, which lets the name follow directly.
        const action = getApprovalActionText(t, entry.approvalActionId, entry.approverGroupHeaderName) ?? '';
        // A decision carries no comment text and shows just its heading and date. Boolean() below
        // keeps an empty string from becoming a direct child of the View, as React Native wants
        // text inside Text.
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: comments and decisions may have the same id
          <View key={index} style={styles.entry}>
            <View style={styles.line}>
              <Text style={[styles.text, styles.bold, styles.heading]}>
                {action}
                {getApproverName(entry)}
              </Text>
              <Text style={styles.date}>{formatIsoDateIfPossible(entry.createdLocal, 'MMM d h:mm a')}</Text>
            </View>
            {Boolean(entry.comment) && <Text style={styles.text}>{entry.comment}</Text>}
          </View>
        );
      })}
      <LeaveComment {...leaveComment} />
    </View>
  );
};

const styles = StyleSheet.create({
  section: {
    marginHorizontal: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(20),
    borderBottomWidth: 1,
    borderColor: colors.grey3,
  },
  entry: { marginBottom: getResponsiveValue(12) },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(12) },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  bold: { fontWeight: 'bold' },
  heading: { flexShrink: 1 },
  date: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(20), color: colors.grey1 },
});
