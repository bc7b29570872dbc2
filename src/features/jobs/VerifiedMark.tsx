import { FeatureFlag } from '#/core/api/schema.generated';
import { useOrgHasFeatureFlags } from '#/core/organisation/useOrgHasFeatureFlags';
import { VerifiedIcon } from '#/ui/VerifiedIcon';

/** Says that a day has been verified, where the organisation lets its substitutes know. */
export const VerifiedMark = () =>
  useOrgHasFeatureFlags(FeatureFlag.ShowVerifiedChecksForSubs).result && <VerifiedIcon />;
