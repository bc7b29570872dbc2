import type { ErrorLike } from '@apollo/client';
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { useEffect, useRef } from 'react';
import { isTokenRefused } from '#/core/api/errors';
import { log } from '#/core/log';
import { leaveForSignIn } from '#/core/session/openSignInPage';
import { useRetry } from '#/core/session/useRetry';
import { logoutAction, populateImpersonatedUserData, updateUserAccessAction } from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { useToday } from '#/core/time/useToday';
import { useGetMyUserAccessQuery } from './operations.generated';
import { toUserAccess } from './permissions';
import { useMyUserAccess } from './useCanDo';

/** A new token has been tried by now. */
const isSignedOutByServer = (error: ErrorLike) => CombinedGraphQLErrors.is(error) && isTokenRefused(error);

/**
 * Keeps what the signed-in person may do in step with the server. Each router runs it once, and says what is left to do
 * on the phone before a person whom the server no longer knows is signed out.
 */
export function useSetMyUserAccess(onLeave?: () => Promise<void>) {
  const { dispatch, getState } = useAppStore();
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.credentials));
  const signIn = useAppSelector((state) => state.auth.refreshToken);
  const actingUserId = useAppSelector((state) => state.user.impersonation.actingUserId);
  const query = useGetMyUserAccessQuery({
    variables: { now: useToday() },
    fetchPolicy: 'network-only',
    skip: !isSignedIn,
    onError: async (error) => {
      if (!isSignedOutByServer(error)) return;
      await onLeave?.();
      // The next person to sign in must not see what this one has loaded.
      query.client.clearStore().finally(() => {
        dispatch(logoutAction());
        leaveForSignIn();
      });
    },
  });

  const { data, refetch, client } = query;

  // Only an answer replaces the record: after a failure, people keep their menus.
  useEffect(() => {
    if (data) dispatch(updateUserAccessAction(toUserAccess(data.userAccess?.me)));
  }, [data, dispatch]);

  const access = useMyUserAccess();
  // Without the access record there are no menus, or those of whoever was acted as.
  useRetry(query, 10_000);

  const isSysAdmin = access?.isSysAdmin || access?.me?.actualUser?.isSystemAdministrator || false;
  useEffect(() => {
    if (!data || !isSysAdmin) return;
    log.info('Processing user impersonation update');
    const user = data.userAccess?.me?.user;
    // Whoever is acted as already stays in the role that was chosen since.
    const { userId, impersonation } = getState().user;
    if (user && user.id === userId && impersonation.actingUserId) return;
    if (user) dispatch(populateImpersonatedUserData(user));
    else log.error('User access query failed to populate user.');
  }, [data, isSysAdmin, dispatch, getState]);

  const askedFor = useRef<{ signIn?: string; actingUserId: number | null }>(undefined);
  useEffect(() => {
    const last = askedFor.current;
    askedFor.current = { signIn, actingUserId };
    const isSamePerson = last?.actingUserId === actingUserId;
    if (!isSamePerson) dispatch(resetClock());
    if (!last || !isSignedIn) return;
    // Everything that is loaded is somebody else's: what is open asks again.
    if (!isSamePerson) client.resetStore().catch(() => {});
    // The query asks by itself when somebody signs in, but not when another person takes over.
    else if (last.signIn !== signIn) refetch();
  }, [signIn, actingUserId, isSignedIn, client, refetch, dispatch]);
}
