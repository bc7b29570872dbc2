/*
 * Works out a list of feature names from the role, the permissions, the selected organisation and
 * the person's memberships. The hook first reads all of these and then lets the role decide which
 * of them count. A branch fills an object with a yes or no for each feature that its role can
 * have, and `whereTrue` turns that into the names.
 */
import {
  currentPositionsOf,
  timeSettingOf,
  useEmployeeCanViewTimesheets,
  useOrgUsers,
  useShowTimeClock,
  useSubstituteCanViewTimesheets,
  usesV2,
} from '#/core/access/timeKeeping';
import { useCanDo, useUserInterfaceType } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';

/** What opens a page beside permissions. */
export type NavigationFeature = 'timesheet-v1' | 'timesheet-v2' | 'clock' | 'can-use-kiosk' | 'presence';

/**
 * The features that the signed-in person has in the current role. Employees and substitutes have what any of their
 * organisations gives them, whichever is selected; administrators have what the selected one gives.
 */
export function useEnabledFeatures(): NavigationFeature[] {
  // All hooks run before the switch, even those whose answer the role doesn't need: React relies
  // on the same hooks in the same order at each drawing.
  const interfaceType = useUserInterfaceType();
  const selectedOrgUser = useAppSelector(({ user }) => user.selectedOrgUser);
  const canDo = useCanDo();
  const orgUsers = useOrgUsers();
  const asEmployee = useEmployeeCanViewTimesheets();
  const asSubstitute = useSubstituteCanViewTimesheets();
  const clock = useShowTimeClock();

  switch (interfaceType) {
    case UserInterfaceType.ADMIN_TYPE:
      // With no organisation selected, `usesV2` isn't asked and the classic timesheets are what
      // remains.
      return whereTrue(
        timesheets(canDo([PermissionEnum.TimeEntryView]), selectedOrgUser !== null && usesV2(selectedOrgUser)),
      );

    case UserInterfaceType.EMPLOYEE_TYPE: {
      // Kiosk and presence go by the first organisation that employs the person. `every` is true
      // for an empty list, so presence also asks for the employee record; otherwise somebody
      // without one would get it.
      const employee = orgUsers.find((orgUser) => orgUser.isEmployee);
      const positions = employee ? currentPositionsOf(employee) : [];
      return whereTrue({
        ...timesheets(...asEmployee),
        clock,
        'can-use-kiosk': positions.some((position) => position.employeeCanUseKioskTimeClock),
        // An employee without any position checks in, too.
        presence: Boolean(employee?.employee) && positions.every((position) => position.isCheckInOnly),
      });
    }

    case UserInterfaceType.SUBSTITUTE_TYPE: {
      const substitute = orgUsers.find((orgUser) => orgUser.isReplacementEmployee);
      return whereTrue({
        ...timesheets(...asSubstitute),
        clock,
        'can-use-kiosk': Boolean(substitute && timeSettingOf(substitute)?.canUseKioskClock),
      });
    }

    case null:
      return [];
  }
}

/**
 * Names keep the order in which the object was written; a missing or undefined value counts as no.
 */
const whereTrue = (features: { [Feature in NavigationFeature]?: boolean }) =>
  (Object.keys(features) as NavigationFeature[]).filter((feature) => features[feature]);

/**
 * Never both at once: (true, false) gives V1, (true, true) gives V2, and without the right to view
 * neither is on.
 */
const timesheets = (mayView: boolean, areV2: boolean) => ({
  'timesheet-v1': mayView && !areV2,
  'timesheet-v2': mayView && areV2,
});
