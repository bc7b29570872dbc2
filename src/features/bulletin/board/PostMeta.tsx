/*
 * Draws the title of a post and, beneath it, the organisation and the publishing line. Cards of
 * the board and the Android page use the whole, while the iOS sheet takes only PostedBy and sets
 * its own title. The wording of the last line comes from composePostedBy, and isAcknowledged
 * decides about the check mark.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { composePostedBy } from './composePostedBy';
import { isAcknowledged, type Post } from './useGetPosts';

/**
 * Without withCheckMark an acknowledged post looks like any other, as on the Android page, where
 * the button disappears instead.
 */
type Props = {
  post: Post;
  /** A card of the board shows whether its post was acknowledged. */
  withCheckMark?: boolean;
};

/** What a post is about, and who wrote it. */
export const PostMeta = ({ post, withCheckMark = false }: Props) => (
  <>
    <View style={styles.titleRow}>
      <Text accessibilityRole="header" style={styles.title}>
        {post.title}
      </Text>
      {withCheckMark && isAcknowledged(post) && (
        <View accessible role="img" accessibilityLabel={t('Acknowledged')}>
          <MaterialIcon set={MATERIAL_ICON_SET} name="done" color={colors.successDark} size={getResponsiveValue(24)} />
        </View>
      )}
    </View>
    <PostedBy post={post} />
  </>
);

/**
 * The staff label stands in when the organisation or its name is null or undefined.
 */
export const PostedBy = ({ post }: { post: Post }) => (
  <>
    <Text style={styles.org}>{post.org?.name ?? t('Velmora Staff')}</Text>
    <Text style={styles.postedBy}>{composePostedBy(post)}</Text>
  </>
);

/**
 * The title may shrink, so a long one wraps and leaves room for the check mark.
 */
const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  title: {
    flexShrink: 1,
    fontSize: getResponsiveValue(18),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  org: { marginTop: getResponsiveValue(4), fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20) },
  postedBy: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.doveGray },
});
