import { useRows } from '#/core/api/useRows';
import { useGetUrgentPostsQuery } from './operations.generated';
import { useRetry } from './useRetry';

/** The bulletin posts that wait for the person's acknowledgement. */
export function useGetUrgentPosts({ refreshToken }: { refreshToken?: string }) {
  const { data, isError, refetch } = useGetUrgentPostsQuery({ skip: !refreshToken });
  useRetry(isError, refetch, 60_000);
  return useRows(data?.post?.userPosts);
}
