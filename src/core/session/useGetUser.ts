import { useEffect, useMemo, useState } from 'react';
import { AppState } from 'react-native';
import { type GetMyUserAccessQuery, useGetMyUserAccessQuery } from '#/core/access/operations.generated';
import { useAppSelector } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { useRetry } from './useRetry';
import type { UserProfile } from './user';

interface Answer {
  data?: GetMyUserAccessQuery;
  userForContext?: UserProfile;
  /** Asks again. Given only while nobody could be loaded. */
  retryUser?: () => void;
}

/** The signed-in person, asked for again whenever the app comes back to the foreground. */
export function useGetUser(): Answer {
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.refreshToken));
  const [now] = useState(() => toISODateString(new Date()));
  const { data, isError, refetch } = useGetMyUserAccessQuery({
    variables: { now },
    fetchPolicy: 'network-only',
    skip: !isSignedIn,
  });
  const hasFailed = isError && !data;
  useRetry(hasFailed, refetch, 10_000);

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
  return { data, userForContext, retryUser: hasFailed ? () => void refetch() : undefined };
}
