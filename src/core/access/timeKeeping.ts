import { use } from 'react';
import { FeatureFlag } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import type { OrgUser } from '#/core/session/person';

// What a membership says about the ways in which its holder's time is kept.

export const currentPositionsOf = ({ employee }: OrgUser) =>
  employee?.currentPositions?.filter((position) => position !== null) ?? [];

export const timeSettingOf = ({ substitute }: OrgUser) => substitute?.substituteSetting?.timeSetting;

/** Whether the organisation has the V2 clock and timesheets. */
export const usesV2 = ({ organization }: OrgUser) =>
  organization?.config?.featureFlags?.includes(FeatureFlag.UseTimeTrackingV_2) ?? false;

/** The signed-in person's memberships. What any organisation gives counts, whichever is selected. */
export const useOrgUsers = () => use(UserContext)?.orgUsers?.filter((orgUser) => orgUser !== null) ?? [];

type Timesheets = [mayView: boolean, areV2: boolean];

export function useEmployeeCanViewTimesheets(): Timesheets {
  const orgUsers = useOrgUsers();
  return [
    orgUsers.flatMap(currentPositionsOf).some((position) => position.canViewTimesheets),
    orgUsers.some((orgUser) => orgUser.isEmployee && usesV2(orgUser)),
  ];
}

export function useSubstituteCanViewTimesheets(): Timesheets {
  const orgUsers = useOrgUsers();
  return [
    orgUsers.some((orgUser) => timeSettingOf(orgUser)?.canViewTimeSheets),
    orgUsers.some((orgUser) => orgUser.isReplacementEmployee && usesV2(orgUser)),
  ];
}

const canUsePhoneClock = (orgUser: OrgUser) =>
  currentPositionsOf(orgUser).some((position) => position.employeeCanUseAppTimeClock);

/** Whether there is a time clock on the phone. Who only checks in has another page. */
export const useShowTimeClock = () =>
  useOrgUsers().some(
    (orgUser) =>
      timeSettingOf(orgUser)?.canUseAppClock ||
      (canUsePhoneClock(orgUser) && !currentPositionsOf(orgUser).every((position) => position.isCheckInOnly)),
  );

/** Which of the two clocks the time clock page shows. One organisation with V2 decides for all. */
export const useIsV2Clock = () =>
  useOrgUsers().some(
    (orgUser) => usesV2(orgUser) && (timeSettingOf(orgUser)?.canUseAppClock || canUsePhoneClock(orgUser)),
  );
