import { use } from 'react';
import { UrgentPostsContext } from '#/core/unread/contexts';
import { UrgentPost } from './UrgentPost';
import { UrgentPosts } from './UrgentPosts';
import { colorOf, UrgentStrip } from './UrgentStrip';

/** The strip above all pages of a role, for as long as urgent posts wait to be acknowledged. */
export function UrgentPostsBanner() {
  const posts = use(UrgentPostsContext);
  const [first, second] = posts;
  if (!first) return null;
  if (second) return <UrgentPosts posts={posts} />;
  return (
    <UrgentStrip style={{ backgroundColor: colorOf(first) }}>
      <UrgentPost post={first} />
    </UrgentStrip>
  );
}
