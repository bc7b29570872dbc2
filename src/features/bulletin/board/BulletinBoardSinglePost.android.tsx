/*
 * Shows one post on Android as a card on a page with a footer. The hook supplies the post, its
 * query and whether it may be acknowledged. The button hands the acknowledgement back to the hook,
 * and the footer is empty again as soon as canAcknowledge turns false.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { RichText } from '#/ui/richText/RichText';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { colorOf } from '../UrgentStrip';
import { PostMeta } from './PostMeta';
import { useGetPost } from './useGetPost';

/** One post, to be read and acknowledged. */
export const BulletinBoardSinglePost = () => {
  const { postId, query, post, canAcknowledge, isAcknowledging, saveAcknowledgement } = useGetPost();
  // Sends the id of the route, the same value that the hook compares with to decide whether this
  // page is busy or done.
  const onAcknowledge = () => saveAcknowledgement({ variables: { postId, isAcknowledged: true } });
  return (
    <PageFrame
      title={t('bulletinBoard')}
      footer={
        canAcknowledge && (
          <Button
            label={t('Acknowledge')}
            loading={isAcknowledging}
            onPress={onAcknowledge}
            backgroundColor={colors.deepBlue}
            width="100%"
          />
        )
      }
    >
      <QueryContent query={query} emptyText={t('No posts found')}>
        {() =>
          post && (
            <View style={[styles.card, { borderTopColor: colorOf(post) }]}>
              <PostMeta post={post} />
              {post.content && (
                <View style={styles.content}>
                  <RichText html={post.content} />
                </View>
              )}
            </View>
          )
        }
      </QueryContent>
    </PageFrame>
  );
};

/**
 * The colour of the upper border is missing here, because it differs by post and is set inline.
 * colorOf gives red for a colour that can't be read.
 */
const styles = StyleSheet.create({
  card: {
    margin: SIDE_PADDING_ANDROID,
    padding: getResponsiveValue(16),
    borderTopWidth: 8,
    backgroundColor: colors.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
  },
  content: { marginTop: getResponsiveValue(16) },
});
