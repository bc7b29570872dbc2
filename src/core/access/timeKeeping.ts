import { use } from 'react';
import { FeatureFlag } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import type { OrgUser } from '#/core/session/person';

// What a membership says about the ways in which its holder's time is kept.

export const currentPositionsOf = ({ employee }: OrgUser) =>
  employee?.currentPositions?.filter((position) => position !== null) ?? [];

export const timeSettingOf = ({ substitute }: OrgUser) => substitute?.substituteSetting?.timeSetting;

/** Whether the organisation has the second generation of clock and timesheets. */
export const isSecondGeneration = ({ organization }: OrgUser) =>
  organization?.config?.featureFlags?.includes(FeatureFlag.UseTimeTrackingV_2) ?? false;

/** Which of the two clocks the time clock page shows. One organisation that has the newer one decides for all. */
export const useIsV2Clock = () =>
  use(UserContext)?.orgUsers?.some(
    (orgUser) =>
      orgUser &&
      isSecondGeneration(orgUser) &&
      (timeSettingOf(orgUser)?.canUseAppClock ||
        currentPositionsOf(orgUser).some((position) => position.employeeCanUseAppTimeClock)),
  ) ?? false;
