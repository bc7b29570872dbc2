import { use, useEffect, useEffectEvent } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useGetSubPreferencesQuery } from './operations.generated';

/** Which schools the person likes and hides, in one organisation or in all: asked for anew at each return to the page. */
export function useSubPreferences({ orgId, skip = false }: { orgId?: string; skip?: boolean }) {
  const userId = use(UserContext)?.id;
  const navigation = useTypedNavigation();
  const query = useGetSubPreferencesQuery({
    variables: userId && !skip ? { userId, orgId } : skipToken,
    fetchPolicy: 'no-cache',
  });
  const onFocus = useEffectEvent(() => {
    // A failure shows in the page.
    if (!query.isSkipped && !query.loading) query.refetch().catch(() => {});
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);
  return query;
}
