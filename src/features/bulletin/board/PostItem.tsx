/*
 * Draws a post of the board as a card with a bar in its colour, its title and publisher, and a
 * shortened preview. A press passes on only the id, so the page that opens loads the post itself.
 */
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { BULLETIN_BOARD_SINGLE_POST_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { RichText } from '#/ui/richText/RichText';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { colorOf } from '../UrgentStrip';
import { PostMeta } from './PostMeta';
import type { Post } from './useGetPosts';

/**
 * Counts characters of the HTML source, tags included: a paragraph holding "Hello" uses 12 of them
 * for 5 letters. cutPreview cuts first and then turns opening links and embeds into spans. It
 * replaces a name only when whitespace follows, so longer tag names that begin with an "a" are
 * kept. Content that is null leaves just the dots.
 */
const PREVIEW_LENGTH = 200;

/** The beginning of a post. The card is pressed as a whole, so nothing in it is a link or a film. */
const cutPreview = (content: string | null) =>
  `${(content ?? '').slice(0, PREVIEW_LENGTH).replace(/<(a|oembed)(?=\s)/gi, '<span')}...`;

/** A card of the board, which opens its post. */
export const PostItem = ({ post }: { post: Post }) => {
  // The target lies in the same stack as the board, so going back from the post returns to the
  // list.
  const navigation = useTypedNavigation();
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => navigation.navigate(BULLETIN_BOARD_SINGLE_POST_ROUTE, { postId: post.id })}
      style={styles.card}
    >
      <View style={[styles.bar, { backgroundColor: colorOf(post) }]} />
      <View style={styles.body}>
        <PostMeta post={post} withCheckMark />
        <View style={styles.preview}>
          <RichText html={cutPreview(post.content)} />
        </View>
      </View>
    </Touchable>
  );
};

/**
 * The hidden overflow clips the coloured bar to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginVertical: getResponsiveValue(8),
    borderRadius: isIos ? 10 : 0,
    backgroundColor: colors.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
    overflow: 'hidden',
  },
  bar: { height: 8 },
  body: { padding: getResponsiveValue(16) },
  preview: { marginTop: getResponsiveValue(10) },
});
