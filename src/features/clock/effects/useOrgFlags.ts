import { use } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useGetOrgConfigFeatureFlagsQuery } from '#/core/organisation/operations.generated';
import { UserContext } from '#/core/session/contexts';

/**
 * The features that an organisation has switched on; nothing as long as they are unknown. When they can't be had, those that
 * came with the person hold: nobody may wait for a comment's question before clocking in.
 */
export function useOrgFlags(orgId: string | undefined) {
  const { data, isError } = useGetOrgConfigFeatureFlagsQuery({
    variables: orgId ? { id: orgId } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  const own = use(UserContext)?.orgUsers?.find((orgUser) => orgUser?.orgId === orgId);
  const config = data?.organization?.byId?.config ?? (isError ? own?.organization.config : undefined);
  return config?.featureFlags ?? (data || isError ? [] : undefined);
}
