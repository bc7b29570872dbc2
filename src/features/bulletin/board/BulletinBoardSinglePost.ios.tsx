/*
 * Shows one post on iOS as a sheet over a grey backdrop, with the same hook behind it as the
 * Android page. The strip above the sheet and a pull on its head both end in goBack. The gesture
 * covers the head alone, so scrolling the text doesn't close the post. The button to acknowledge
 * sits in that head and is there only while the hook allows it.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { SafeAreaView } from 'react-native-safe-area-context';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { QueryContent } from '#/ui/page/QueryContent';
import { useIsTopmost } from '#/ui/page/useIsTopmost';
import { RichText } from '#/ui/richText/RichText';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { colorOf } from '../UrgentStrip';
import { PostedBy } from './PostMeta';
import { useGetPost } from './useGetPost';
import type { Post } from './useGetPosts';

/** One post on a sheet, to be read and acknowledged. It is pulled down, or closed by a tap above it. */
export const BulletinBoardSinglePost = () => {
  // As long as there is no post, the sheet has a white upper edge and no button, but it can
  // already be closed.
  const { postId, query, post, canAcknowledge, isAcknowledging, saveAcknowledgement } = useGetPost();
  // The flag tells this save from the one that the hook sends on opening, which carries the id
  // alone.
  const onAcknowledge = () => saveAcknowledgement({ variables: { postId, isAcknowledged: true } });
  // Room for the status bar is added only when this page is the topmost. Below the strip of urgent
  // posts, which pads for the status bar itself, the gap would appear twice.
  return (
    <SafeAreaView edges={useIsTopmost() ? ['top'] : []} style={styles.backdrop}>
      <Pressable accessibilityRole="button" accessibilityLabel={t('Close')} onPress={goBack} style={styles.above} />
      <View style={[styles.sheet, { borderTopColor: post ? colorOf(post) : colors.white }]}>
        <GestureDetector gesture={pullDown}>
          <View style={styles.head}>
            <View style={styles.handle} />
            {canAcknowledge && (
              <HeaderTextButton label={t('Acknowledge')} disabled={isAcknowledging} onPress={onAcknowledge} />
            )}
          </View>
        </GestureDetector>
        <QueryContent query={query} emptyText={t('No posts found')}>
          {() =>
            post && (
              <ScrollView contentContainerStyle={styles.content}>
                <Text accessibilityRole="header" style={styles.title}>
                  {post.title}
                </Text>
                <PostInfo post={post} />
                {post.content && <RichText html={post.content} />}
              </ScrollView>
            )
          }
        </QueryContent>
      </View>
    </SafeAreaView>
  );
};

/**
 * Takes only PostedBy from PostMeta, since the sheet sets the title itself in larger type. The
 * texts may shrink, so a long name wraps beside the icon instead of pushing past the edge.
 */
const PostInfo = ({ post }: { post: Post }) => (
  <View style={styles.info}>
    {post.isUrgent && (
      <MaterialIcon set={MATERIAL_ICON_SET} name="error" color={colors.red} size={getResponsiveValue(28)} />
    )}
    <View style={styles.infoTexts}>
      <PostedBy post={post} />
    </View>
  </View>
);

/**
 * Compared strictly: a pull of 61 closes the sheet, one of 60 leaves it open.
 */
const FAR_ENOUGH = 60;

/**
 * Built once outside the component, as it needs no state. goBack is ordinary JavaScript and no
 * worklet, hence runOnJS. The sheet doesn't follow the finger; only the distance at the end
 * counts, and an upward pull is negative and so does nothing. The navigator has its own gesture
 * switched off for this screen on iOS.
 */
const pullDown = Gesture.Pan()
  .runOnJS(true)
  .onEnd(({ translationY }) => {
    if (translationY > FAR_ENOUGH) goBack();
  });

/**
 * The minimum height of the head keeps an area to pull when the button is absent. The handle is
 * positioned absolutely, so it doesn't shift the button, and the hidden overflow clips the content
 * to the rounded corners.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: colors.grey1 },
  above: { height: 44 },
  sheet: {
    flex: 1,
    borderTopWidth: 8,
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  head: {
    minHeight: getResponsiveValue(48),
    paddingTop: getResponsiveValue(14),
    paddingHorizontal: SIDE_PADDING_IOS,
    alignItems: 'flex-end',
  },
  handle: {
    position: 'absolute',
    top: getResponsiveValue(6),
    alignSelf: 'center',
    width: getResponsiveValue(40),
    height: getResponsiveValue(5),
    borderRadius: 4,
    backgroundColor: colors.grey3,
  },
  content: { paddingHorizontal: SIDE_PADDING_IOS, paddingBottom: getResponsiveValue(24) },
  title: { fontSize: getResponsiveValue(28), lineHeight: getResponsiveValue(34), fontWeight: 'bold' },
  info: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    marginBottom: getResponsiveValue(16),
  },
  infoTexts: { flexShrink: 1 },
});
