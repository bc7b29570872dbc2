/*
 * Turns a role and a person's organisations into a list of feature names. The switch on the role
 * builds an object of flags, and whereTrue keeps the names whose flag is set, in the order they
 * were written. The helpers for timesheets and the time clock are shared between roles, so a
 * change to them reaches more than one branch. At most one of the two timesheet features is ever
 * in the result.
 */
import { currentPositionsOf, isSecondGeneration, timeSettingOf } from '#/core/access/timeKeeping';
import type { CanDo } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { OrgUser } from '#/core/session/person';
import type { UserState } from '#/core/session/user';

/** What opens a page beside permissions. */
export type NavigationFeature = 'timesheet-v1' | 'timesheet-v2' | 'clock' | 'can-use-kiosk' | 'presence';

interface Person extends Pick<UserState, 'interfaceType' | 'selectedOrgUser'> {
  orgUsers: readonly OrgUser[];
  canDo: CanDo;
}

/**
 * The features that somebody has in the current role. Employees and substitutes have what any of their
 * organisations gives them, whichever is selected; administrators have what the selected one gives.
 */
export function enabledFeatures({ interfaceType, selectedOrgUser, orgUsers, canDo }: Person): NavigationFeature[] {
  switch (interfaceType) {
    case UserInterfaceType.ADMIN_TYPE:
      // Without a selected organisation the second argument is false, so an administrator with the
      // permission gets 'timesheet-v1'.
      return whereTrue(
        timesheets(
          canDo([PermissionEnum.TimeEntryView]),
          selectedOrgUser !== null && isSecondGeneration(selectedOrgUser),
        ),
      );

    case UserInterfaceType.EMPLOYEE_TYPE: {
      // One position in any organisation is enough, and the generation is looked up separately:
      // timesheets allowed in the first organisation and the newer flag in the second give
      // 'timesheet-v2'.
      const mayView = orgUsers.flatMap(currentPositionsOf).some((position) => position.canViewTimesheets);
      // The kiosk and presence depend on the first organisation that employs the person. A kiosk
      // position in the second one has no effect.
      const employee = orgUsers.find((orgUser) => orgUser.isEmployee);
      const positions = employee ? currentPositionsOf(employee) : [];
      // `every` is true for an empty list, so presence also asks for the employee record;
      // otherwise somebody without one would count as checking in.
      return whereTrue({
        ...timesheets(
          mayView,
          orgUsers.some((orgUser) => orgUser.isEmployee && isSecondGeneration(orgUser)),
        ),
        clock: orgUsers.some(hasTimeClock),
        'can-use-kiosk': positions.some((position) => position.employeeCanUseKioskTimeClock),
        // An employee without any position checks in, too.
        presence: Boolean(employee?.employee) && positions.every((position) => position.isCheckInOnly),
      });
    }

    case UserInterfaceType.SUBSTITUTE_TYPE: {
      const mayView = orgUsers.some((orgUser) => timeSettingOf(orgUser)?.canViewTimeSheets);
      // As for employees, the first match decides about the kiosk, while timesheets and clock look
      // through all organisations.
      const substitute = orgUsers.find((orgUser) => orgUser.isReplacementEmployee);
      return whereTrue({
        ...timesheets(
          mayView,
          orgUsers.some((orgUser) => orgUser.isReplacementEmployee && isSecondGeneration(orgUser)),
        ),
        clock: orgUsers.some(hasTimeClock),
        'can-use-kiosk': Boolean(substitute && timeSettingOf(substitute)?.canUseKioskClock),
      });
    }

    case null:
      return [];
  }
}

/**
 * A feature that a branch leaves out, such as presence for substitutes, is simply absent from the
 * result.
 */
const whereTrue = (features: { [Feature in NavigationFeature]?: boolean }) =>
  (Object.keys(features) as NavigationFeature[]).filter((feature) => features[feature]);

const timesheets = (mayView: boolean, secondGeneration: boolean) => ({
  'timesheet-v1': mayView && !secondGeneration,
  'timesheet-v2': mayView && secondGeneration,
});

/**
 * A substitute's own setting is enough. Otherwise some position must allow the app's clock and not
 * all may be check-in only; the two needn't be the same position. One check-in position with the
 * clock gives false, but adding an empty second position gives true.
 */
function hasTimeClock(orgUser: OrgUser) {
  const positions = currentPositionsOf(orgUser);
  return (
    timeSettingOf(orgUser)?.canUseAppClock ||
    (positions.some((position) => position.employeeCanUseAppTimeClock) &&
      !positions.every((position) => position.isCheckInOnly))
  );
}
