import type { ErrorLike } from '@apollo/client';
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { useEffect, useRef, useState } from 'react';
import { log } from '#/core/log';
import { leaveForSignIn } from '#/core/session/openSignInPage';
import { useRetry } from '#/core/session/useRetry';
import { logoutAction, populateImpersonatedUserData, updateUserAccessAction } from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { useGetMyUserAccessQuery } from './operations.generated';
import { toUserAccess } from './permissions';
import { useMyUserAccess } from './useCanDo';

const SIGNED_OUT_BY_SERVER =
  'GraphQL.Validation.ValidationError: You are not authorized to run this query.\nCaller is not authenticated';

const isSignedOutByServer = (error: ErrorLike) =>
  CombinedGraphQLErrors.is(error) && error.errors.some(({ message }) => message === SIGNED_OUT_BY_SERVER);

/**
 * Keeps what the signed-in person may do in step with the server. Each router runs it once, and says what is left to do
 * on the phone before a person whom the server no longer knows is signed out.
 */
export function useSetMyUserAccess(onLeave?: () => Promise<void>) {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.credentials));
  const signIn = useAppSelector((state) => state.auth.refreshToken);
  const actingUserId = useAppSelector((state) => state.user.impersonation.actingUserId);
  const [now] = useState(() => toISODateString(new Date()));
  const query = useGetMyUserAccessQuery({
    variables: { now },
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
    if (user) dispatch(populateImpersonatedUserData(user));
    else log.error('User access query failed to populate user.');
  }, [data, isSysAdmin, dispatch]);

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
