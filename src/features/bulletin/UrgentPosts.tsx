import { useEffect, useState } from 'react';
import Animated, { interpolateColor, useAnimatedRef, useAnimatedStyle, useScrollOffset } from 'react-native-reanimated';
import type { UrgentPost as Post } from '#/core/unread/contexts';
import { ROW_HEIGHT, UrgentPost } from './UrgentPost';
import { colorOf, UrgentStrip } from './UrgentStrip';

const STEP_MS = 5000;

/** Several urgent posts, shown by turns from the first to the last and back, each on its own colour. */
export function UrgentPosts({ posts }: { posts: Post[] }) {
  const list = useAnimatedRef<Animated.ScrollView>();
  const offset = useScrollOffset(list);
  const tops = posts.map((_, index) => index * ROW_HEIGHT);
  const postColors = posts.map(colorOf);
  const background = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(offset.get(), tops, postColors),
  }));

  const [turn, setTurn] = useState({ position: 0, isForward: true });
  useEffect(() => {
    const timer = setTimeout(() => {
      const next = nextTurn(turn, posts.length);
      setTurn(next);
      list.current?.scrollTo({ y: next.position * ROW_HEIGHT, animated: true });
    }, STEP_MS);
    return () => clearTimeout(timer);
  }, [turn, posts, list]);

  return (
    <UrgentStrip style={background}>
      {/* A tap on the status bar is meant for the list of the page. */}
      <Animated.ScrollView ref={list} scrollsToTop={false} showsVerticalScrollIndicator={false}>
        {posts.map((post) => (
          <UrgentPost key={post.id} post={post} />
        ))}
      </Animated.ScrollView>
    </UrgentStrip>
  );
}

/** Posts may have left since the last turn. */
export function nextTurn({ position, isForward }: { position: number; isForward: boolean }, count: number) {
  if (!isForward) return { position: position - 1, isForward: position === 1 };
  const next = position + 1;
  return { position: next < count ? next : 0, isForward: next !== count - 1 };
}
