import { useRows } from '#/core/api/useRows';
import { useGetUrgentPostsQuery } from './operations.generated';

/** The bulletin posts that wait for the person's acknowledgement. */
export function useGetUrgentPosts({ refreshToken }: { refreshToken?: string }) {
  const { data } = useGetUrgentPostsQuery({ skip: !refreshToken });
  return useRows(data?.post?.userPosts);
}
