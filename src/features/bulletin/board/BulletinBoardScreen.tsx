/*
 * Draws the bulletin board as one long list. The hook supplies two lists of posts, which are
 * joined into a single array with a heading row between them. The key and the renderer of a row
 * both tell the heading from a post by comparing with the same constant. Refreshing the list
 * refetches the query that QueryContent watches.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { PostItem } from './PostItem';
import { type Post, useGetPosts } from './useGetPosts';

/** The posts for the person, those first that wait to be acknowledged. */
export const BulletinBoardScreen = renderOnlyWhenFocused(() => {
  const { query, unacknowledgedList, acknowledgedList } = useGetPosts();
  return (
    <PageFrame title={t('bulletinBoard')} isFirst scrolls={false}>
      <QueryContent query={query}>
        {() => (
          <LongList
            // As much room as beside the cards.
            header={isIos ? undefined : <View style={styles.top} />}
            rows={[...unacknowledgedList, ...(acknowledgedList.length > 0 ? [HEADING] : []), ...acknowledgedList]}
            keyExtractor={getKey}
            renderItem={(row) => (row === HEADING ? <AcknowledgedListHeader /> : <PostItem post={row} />)}
            emptyText={t('No posts found')}
            onRefresh={() => query.refetch()}
          />
        )}
      </QueryContent>
    </PageFrame>
  );
});

/**
 * A string among post objects, so a comparison is enough to recognise it. The row is added only
 * when something was acknowledged: two waiting posts and one acknowledged make four rows. Without
 * any posts the array stays empty, which emptyText relies on.
 */
const HEADING = 'acknowledged' as const;
/**
 * The heading occurs at most once, so it can be its own key.
 */
const getKey = (row: Post | typeof HEADING) => (row === HEADING ? row : row.id);

const AcknowledgedListHeader = () => (
  <Text accessibilityRole="header" style={styles.heading}>
    {t('Acknowledged')}
  </Text>
);

const styles = StyleSheet.create({
  top: { height: getResponsiveValue(8) },
  heading: {
    marginTop: getResponsiveValue(20),
    marginBottom: getResponsiveValue(4),
    marginHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
