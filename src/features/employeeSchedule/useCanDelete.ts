import { getAllowedObjectActions, ObjectAction, type PermissionDetail } from '#/core/access/absenceRules';
import { getUserPermissionRestrictions, getUserPermissions } from '#/core/access/permissions';
import { useMyUserAccess } from '#/core/access/useCanDo';
import { useEmployment } from '#/core/session/useEmployment';
import { readDate } from '#/core/time/dates';
import type { ScheduleAbsence } from './useShowSelectedDays';

/** Tells of each absence whether the employee may delete it. */
export function useCanDelete() {
  const access = useMyUserAccess();
  const orgId = useEmployment()?.orgId;
  const permissionsByOrg = access?.permissionsByOrg ?? [];
  const permissions = getUserPermissions(permissionsByOrg, orgId, 'employee');
  const restrictions = getUserPermissionRestrictions(permissionsByOrg, orgId, 'employee');
  const isSysAdmin = access?.isSysAdmin ?? false;
  return (absence: ScheduleAbsence) =>
    getAllowedObjectActions(
      readDays(absence),
      absence.approvalStatus,
      false,
      permissions,
      restrictions,
      isSysAdmin,
      true,
    ).includes(ObjectAction.Delete);
}

/** The absence's days, each with what is so of the substitute's shifts on it. */
function readDays({ details, vacancies }: ScheduleAbsence): PermissionDetail[] {
  const shifts = vacancies?.flatMap((vacancy) => vacancy?.details ?? []) ?? [];
  return (details ?? []).flatMap((day) => {
    if (!day) return [];
    const ofDay = shifts.filter((shift) => shift?.startDate === day.startDate);
    const verifiedAtUtc = ofDay.find((shift) => shift?.verifiedAtUtc)?.verifiedAtUtc;
    return {
      id: day.id,
      type: 'absence' as const,
      startTimeLocal: day.startTimeLocal ? readDate(day.startTimeLocal) : undefined,
      verifiedAtUtc: verifiedAtUtc ? readDate(verifiedAtUtc) : undefined,
      isFilled: ofDay.some((shift) => shift?.assignmentId),
      lockedForExtracts: false,
    };
  });
}
