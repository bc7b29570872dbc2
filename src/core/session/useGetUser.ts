import { useEffect, useMemo, useState } from 'react';
import { AppState } from 'react-native';
import { type GetMyUserAccessQuery, useGetMyUserAccessQuery } from '#/core/access/operations.generated';
import { useAppSelector } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import type { UserFailure } from './contexts';
import type { UserProfile } from './person';
import { useRetry } from './useRetry';

interface Answer {
  data?: GetMyUserAccessQuery;
  userForContext?: UserProfile;
  /** Given only while nobody could be loaded. */
  userFailure?: UserFailure;
}

/** The signed-in person, asked for again whenever the app comes back to the foreground. */
export function useGetUser(): Answer {
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.refreshToken));
  const [now] = useState(() => toISODateString(new Date()));
  const query = useGetMyUserAccessQuery({
    variables: { now },
    fetchPolicy: 'network-only',
    skip: !isSignedIn,
  });
  const { data, isError, refetch } = query;
  useRetry(query, 10_000);

  useEffect(() => {
    if (!isSignedIn) return;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') refetch();
    });
    return () => subscription.remove();
  }, [isSignedIn, refetch]);

  const userForContext = useMemo(() => {
    const me = data?.userAccess?.me;
    return me?.user ? { ...me.user, isSystemAdministrator: me.isSystemAdministrator } : undefined;
  }, [data]);
  const userFailure = isError && !data ? { error: query.error, onRetry: () => void refetch() } : undefined;
  return { data, userForContext, userFailure };
}
