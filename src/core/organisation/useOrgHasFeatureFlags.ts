import { skipToken } from '#/core/api/queryLayer';
import type { FeatureFlag } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { useAppSelector } from '#/core/store/rootState';
import { useGetOrgConfigFeatureFlagsQuery } from './operations.generated';

/** The features that an organisation has switched on, fresh from the server. */
export function useGetOrgFeatureFlags({ orgId }: { orgId?: string | null }) {
  const { data, isLoading } = useGetOrgConfigFeatureFlagsQuery({
    variables: orgId ? { id: orgId } : skipToken,
    fetchPolicy: 'network-only',
  });
  const flags = useRows(data?.organization?.byId?.config?.featureFlags);
  return { loading: isLoading, flags: isLoading ? undefined : flags };
}

/** Whether the organisation, by default the selected one, has any of the features. Not, as long as that is unknown. */
export function useOrgHasFeatureFlags(asked: FeatureFlag | readonly FeatureFlag[], orgId?: string | null) {
  const selectedOrgId = useAppSelector((state) => state.user.selectedOrgUser?.organization.id);
  const { loading, flags } = useGetOrgFeatureFlags({ orgId: orgId ?? selectedOrgId });
  const wanted = typeof asked === 'string' ? [asked] : asked;
  return { loading, result: wanted.some((flag) => flags?.includes(flag)) };
}
