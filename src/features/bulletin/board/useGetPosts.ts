/*
 * Asks for the posts meant for the role in which the person uses the app, then splits them by
 * whether they have been acknowledged. The role comes from the store and goes into the query's
 * variables, so another interface type means another question.
 */
import type { OrgUserRole } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { type GetPostsForUserQuery, useGetPostsForUserQuery } from '../operations.generated';

export type Post = NonNullable<NonNullable<NonNullable<GetPostsForUserQuery['post']>['userPosts']>[number]>;

/**
 * As a full Record, it makes the compiler demand a server role for each interface type.
 */
const roles: Record<UserInterfaceType, OrgUserRole> = {
  [UserInterfaceType.ADMIN_TYPE]: 'ADMINISTRATOR',
  [UserInterfaceType.SUBSTITUTE_TYPE]: 'REPLACEMENT_EMPLOYEE',
  [UserInterfaceType.EMPLOYEE_TYPE]: 'EMPLOYEE',
};

/** For whom the posts must be that the person sees. */
export const useOrgUserRole = () =>
  useAppSelector(({ user }) => roles[user.interfaceType ?? UserInterfaceType.EMPLOYEE_TYPE]);

/**
 * No acknowledgement, or one without a time, counts as not acknowledged, so a post lands in
 * exactly one of the two lists.
 */
export const isAcknowledged = ({ userAcknowledgement }: Pick<Post, 'userAcknowledgement'>) =>
  Boolean(userAcknowledgement?.acknowledgedAtUtc);

/** What stands on the person's bulletin board. */
export function useGetPosts() {
  const query = useGetPostsForUserQuery({
    variables: { orgUserRole: useOrgUserRole() },
    fetchPolicy: 'network-only',
  });
  const posts = useRows(query.data?.post?.userPosts);
  return {
    query,
    loading: query.isLoading,
    unacknowledgedList: posts.filter((post) => !isAcknowledged(post)),
    acknowledgedList: posts.filter(isAcknowledged),
  };
}
