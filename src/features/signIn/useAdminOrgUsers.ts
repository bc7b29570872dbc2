import { useContext } from 'react';
import { useGetMyUserAccessQuery } from '#/core/access/operations.generated';
import { skipToken } from '#/core/api/queryLayer';
import { UserContext } from '#/core/session/contexts';
import { useToday } from '#/core/time/useToday';

/**
 * The memberships in which the signed-in person is an administrator. The page that shows them has no way back, so
 * it asks for itself when the person hasn't been loaded with the app.
 */
export function useAdminOrgUsers() {
  const known = useContext(UserContext);
  const now = useToday();
  const query = useGetMyUserAccessQuery({ variables: known ? skipToken : { now } });
  const user = known ?? query.data?.userAccess?.me?.user;
  return {
    orgUsers: user?.orgUsers?.filter((orgUser) => orgUser !== null).filter(({ isAdmin }) => isAdmin),
    /** Nothing to wait for when the person is known. */
    query: known ? [] : query,
  };
}
