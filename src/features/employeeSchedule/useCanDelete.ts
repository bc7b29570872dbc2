/*
 * Binds the user's rights once per render and hands back a check that puts one absence at a time
 * before the access rules.
 */
import { ObjectAction } from '#/core/access/absenceRules';
import { resolveActionsForAbsence } from '#/core/access/allowedActions';
import { useAbsVacRights } from '#/core/access/useAbsVacPermissions';
import type { ScheduleAbsence } from './useShowSelectedDays';

/** Tells of each absence whether the employee may delete it. */
export function useCanDelete() {
  const { permissions, restrictions, isSysAdmin, isEmployee } = useAbsVacRights();
  // The rules answer with a list of actions; deletion must be among them.
  return (absence: ScheduleAbsence) =>
    resolveActionsForAbsence(absence, permissions, restrictions, isSysAdmin, isEmployee).objectActions.includes(
      ObjectAction.Delete,
    );
}
