/*
 * Picks from a person's organisation users the memberships that may use the clock, once as
 * employee and once as substitute.
 */
import { currentPositionsOf, timeSettingOf } from '#/core/access/timeKeeping';
import type { OrgUser } from '#/core/session/person';
import type { EmployeeMembership, SubstituteMembership } from '../machine';

/** Where somebody may use the clock as an employee, with the positions that may. */
export const employeeMemberships = (orgUsers: readonly OrgUser[]): EmployeeMembership[] =>
  orgUsers.flatMap((orgUser) => {
    const { employee, organization } = orgUser;
    if (!employee) return [];
    // The contract isn't taken from the current position, but looked up by id among the employee's
    // effective positions; it stays undefined without a match.
    const effectivePositions = currentPositionsOf(orgUser)
      .filter((position) => position.employeeCanUseAppTimeClock)
      .map((position) => ({
        ...position,
        contract: employee.effectivePositions?.find((effective) => effective?.id === position.id)?.contract,
      }));
    return effectivePositions.length > 0 ? { ...employee, organization, effectivePositions } : [];
  });

/**
 * The organisation user's own fields come after the spread, so they win over the substitute's.
 */
export const substituteMemberships = (orgUsers: readonly OrgUser[]): SubstituteMembership[] =>
  orgUsers
    .filter((orgUser) => timeSettingOf(orgUser)?.canUseAppClock)
    .map(({ id, orgId, organization, substitute }) => ({ ...substitute, id, orgId, organization }));
