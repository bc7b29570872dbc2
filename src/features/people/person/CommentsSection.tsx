/*
 * Lists the comments on a person, with author, time and organisation above the text.
 * `CommentsSection` picks one of three states, loading, empty or rows, and passes each comment on
 * to `CommentItem` together with its position, which decides the shading.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import { NoRecords } from '#/ui/page/NoRecords';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { PersonComments } from '../operations.generated';
import { factStyles } from './Fact';
import { SectionLoading } from './RecordContent';
import { SectionTitle } from './SectionTitle';
import { SectionWrapper, wideRow } from './SectionWrapper';

type Comment = Pick<PersonComments, 'id' | 'payload' | 'createdLocal' | 'actualUser' | 'actingOrgUser'>;

/** What colleagues have noted about a person. Without `comments` they are still to come. */
export const CommentsSection = ({ comments }: { comments?: readonly (Comment | null)[] }) => {
  // Stays undefined when `comments` is, which keeps loading apart from empty: `[null]` becomes
  // `[]` and shows the notice for no records.
  const written = comments?.filter((comment) => comment !== null);
  return (
    <SectionWrapper>
      <SectionTitle title={t('Comments')} />
      {!written ? (
        <SectionLoading />
      ) : written.length === 0 ? (
        <NoRecords />
      ) : (
        <View>
          {written.map((comment, index) => (
            <CommentItem key={comment.id} comment={comment} index={index} />
          ))}
        </View>
      )}
    </SectionWrapper>
  );
};

/**
 * Rows at odd positions are shaded: 0 is plain, 1 is grey. Positions are counted after the nulls
 * are dropped, so a gap in the answer doesn't put two plain rows together.
 */
const CommentItem = ({ comment, index }: { comment: Comment; index: number }) => (
  <View style={[styles.row, index % 2 === 1 && styles.shaded]}>
    <View style={styles.top}>
      <Text style={[factStyles.label, styles.author]}>{fullName(comment.actualUser)}</Text>
      <View style={styles.origin}>
        <Text style={styles.detail}>{formatIsoDateIfPossible(comment.createdLocal, 'MMM d h:mm aaa')}</Text>
        <Text style={styles.detail}>{comment.actingOrgUser?.organization?.name}</Text>
      </View>
    </View>
    <Text style={factStyles.value}>{comment.payload}</Text>
  </View>
);

/**
 * `author` and `origin` may both shrink, since a React Native view doesn't by default; a long name
 * then wraps instead of pushing the other side out of the row.
 */
const styles = StyleSheet.create({
  row: { ...wideRow, gap: getResponsiveValue(4), paddingVertical: getResponsiveValue(12) },
  shaded: { backgroundColor: colors.grey6 },
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(12) },
  author: { flexShrink: 1 },
  origin: { flexShrink: 1, alignItems: 'flex-end' },
  detail: {
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    textAlign: 'right',
    color: colors.doveGray,
  },
});
