import { useEffect, useMemo, useState } from 'react';
import { AppState } from 'react-native';
import { type GetMyUserAccessQuery, useGetMyUserAccessQuery } from '#/core/access/operations.generated';
import { useAppSelector } from '#/core/store/rootState';
import { useToday } from '#/core/time/useToday';
import type { UserFailure } from './contexts';
import type { UserProfile } from './person';
import { useRetry } from './useRetry';

interface Answer {
  data?: GetMyUserAccessQuery;
  userForContext?: UserProfile;
  /** Given only while nobody could be loaded. */
  userFailure?: UserFailure;
}

/** The signed-in person, asked for again whenever the app comes back to the foreground, and for each new day. */
export function useGetUser(): Answer {
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.refreshToken));
  const userId = useAppSelector((state) => state.user.userId);
  const query = useGetMyUserAccessQuery({
    variables: { now: useToday() },
    fetchPolicy: 'network-only',
    skip: !isSignedIn,
  });
  const { isError, refetch } = query;
  useRetry(query, 10_000);

  useEffect(() => {
    if (!isSignedIn) return;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') refetch();
    });
    return () => subscription.remove();
  }, [isSignedIn, refetch]);

  // Yesterday's answer stays until today's is there, and also while the same person signs in over an ended session.
  const [last, setLast] = useState(query.data);
  const data = userId ? [query.data, last].find((answer) => isAbout(answer, userId)) : query.data;
  if (data !== last) setLast(data);
  const userForContext = useMemo(() => {
    const me = data?.userAccess?.me;
    return me?.user ? { ...me.user, isSystemAdministrator: me.isSystemAdministrator } : undefined;
  }, [data]);
  const userFailure = isError && !data ? { error: query.error, onRetry: () => void refetch() } : undefined;
  return { data, userForContext, userFailure };
}

/** Whether the answer is for this person, or for whom they act as. */
function isAbout(answer: Answer['data'], userId: string) {
  const me = answer?.userAccess?.me;
  return me?.id === userId || me?.actualUser?.id === userId;
}
