import { useApolloClient } from '@apollo/client/react';
import { use, useEffect, useEffectEvent } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { refetch } from '#/core/api/refetch';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { GetUserByIdDocument, type GetUserByIdQuery, useGetUserByIdQuery } from './operations.generated';

/** What the signed-in person keeps for themself. Who they are in their organisations is another record. */
export type UserRecord = NonNullable<NonNullable<GetUserByIdQuery['user']>['byId']>;

/** The signed-in person's own record, fresh from the server at each visit. */
export function useGetUser() {
  const client = useApolloClient();
  const navigation = useTypedNavigation();
  const id = use(UserContext)?.id;
  const query = useGetUserByIdQuery({ variables: id ? { id } : skipToken, fetchPolicy: 'network-only' });
  const onFocus = useEffectEvent(() => {
    // Another page may have changed the record, such as the availability in it: a save of the old version is refused.
    if (!query.isSkipped && !query.loading) query.refetch().catch(() => {});
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);
  return {
    query,
    data: query.data,
    loading: query.isLoading,
    record: query.data?.user?.byId ?? undefined,
    /** Never rejects: the page says by itself that what it shows is old. */
    refetch: () => refetch(client, [GetUserByIdDocument]),
  };
}
