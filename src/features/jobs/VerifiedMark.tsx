import { FeatureFlag } from '#/core/api/schema.generated';
import { useOrgHasFeatureFlags } from '#/core/organisation/useOrgHasFeatureFlags';
import { VerifiedIcon } from '#/ui/VerifiedIcon';

/** Says that an organisation has verified a day, where it lets its substitutes know. */
export const VerifiedMark = ({ orgId }: { orgId: string }) =>
  useOrgHasFeatureFlags(FeatureFlag.ShowVerifiedChecksForSubs, orgId).result && <VerifiedIcon />;
