import { useRows } from '#/core/api/useRows';
import { useRetry } from '#/core/session/useRetry';
import { useGetUrgentPostsQuery } from './operations.generated';

/** The bulletin posts that wait for the person's acknowledgement. */
export function useGetUrgentPosts({ refreshToken }: { refreshToken?: string }) {
  const query = useGetUrgentPostsQuery({ skip: !refreshToken });
  useRetry(query, 60_000);
  return useRows(query.data?.post?.userPosts);
}
