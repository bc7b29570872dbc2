/*
 * Turns the access of the signed-in person into yes-or-no answers for one absence or vacancy and
 * for its days. The first hook takes the organisation, role and rights from the store; the second
 * gives them to a resolver on each render and looks up object actions and known days in the tables
 * that come back. A day passed in whole, or a question without a day, goes straight to the rule
 * function with the same rights. The flags returned at the end come from these two paths, and only
 * the earliest date to add is worked out apart.
 */
import { UserInterfaceType } from '#/core/constants/interface';
import { useEmployment } from '#/core/session/useEmployment';
import { useAppSelector } from '#/core/store/rootState';
import {
  canDoDetailAction,
  DetailAction,
  getEarliestDateToAdd,
  isDetailAction,
  ObjectAction,
  type PermissionDetail,
} from './absenceRules';
import { type JudgedAbsence, listDetails, resolveActionsForAbsence, resolveActionsForVacancy } from './allowedActions';
import { getUserPermissionRestrictions, getUserPermissions } from './permissions';
import { useMyUserAccess, useSelectedOrgId } from './useCanDo';

/** As an employee, the rights of the first membership as one; else those in the selected organisation. */
export function useAbsVacRights() {
  const access = useMyUserAccess();
  const interfaceType = useAppSelector((state) => state.user.interfaceType);
  const selectedOrgId = useSelectedOrgId();
  const employedOrgId = useEmployment()?.orgId;

  const isEmployee = interfaceType === UserInterfaceType.EMPLOYEE_TYPE;
  // Only the administrator interface goes by the selected organisation. The other types take that
  // of the employment, which is undefined for somebody without one.
  const orgId = interfaceType === UserInterfaceType.ADMIN_TYPE ? selectedOrgId : employedOrgId;
  const role = isEmployee ? 'employee' : 'admin';
  const permissionsByOrg = access?.permissionsByOrg ?? nothing;
  return {
    orgId,
    permissions: getUserPermissions(permissionsByOrg, orgId, role),
    restrictions: getUserPermissionRestrictions(permissionsByOrg, orgId, role),
    isSysAdmin: access?.isSysAdmin ?? false,
    isEmployee,
  };
}

/**
 * One shared array, so a missing access record gives the same reference on each render. It may
 * stand below its use because the hook runs only after the module has loaded.
 */
const nothing: never[] = [];

/** What the signed-in person may do with an absence or a vacancy, saved or as a form has it, and with its days. */
export function useAbsVacPermissions(given: JudgedAbsence | null | undefined, type: 'absence' | 'vacancy') {
  const { orgId, permissions, restrictions, isSysAdmin, isEmployee } = useAbsVacRights();
  // A form that names no organisation yet is judged in the one from the rights. A null or
  // undefined object passes through as it is.
  const object = given && { ...given, orgId: given.orgId ?? orgId };
  const resolve = type === 'absence' ? resolveActionsForAbsence : resolveActionsForVacancy;
  const allowed = resolve(object, permissions, restrictions, isSysAdmin, isEmployee);
  const isApproved = object?.isApprovedForSubJobSearch ?? undefined;

  // A missing object counts as not closed. The last parameter falls back to the object's own
  // approval when it is left out or undefined.
  const judge = (
    action: DetailAction,
    day: PermissionDetail | undefined,
    kind: PermissionDetail['type'],
    isApprovedForSubJobSearch = isApproved,
  ) =>
    canDoDetailAction(
      action,
      day,
      kind,
      object?.isClosed ?? false,
      permissions,
      restrictions,
      isSysAdmin,
      isEmployee,
      object?.approvalStatus ?? undefined,
      isApprovedForSubJobSearch,
      object?.orgId,
    );

  /** Asks about one day, about all, or about a day that the server doesn't know yet. */
  const canTakeAction = (
    action: DetailAction | ObjectAction | undefined,
    detailId?: string,
    ofType?: PermissionDetail['type'],
    forAllDetails = false,
    fallbackIsApprovedForSubJobSearch?: boolean,
  ): boolean => {
    if (!action) return false;
    if (!isDetailAction(action)) return allowed.objectActions.includes(action);
    // Whatever isn't 'absence', a type left out included, reads the vacancy table. The prearrange
    // and assign flags below rely on that.
    const table = ofType === 'absence' ? allowed.absenceDetailActions : allowed.vacancyDetailActions;
    // An id that the table lacks is refused, not judged afresh.
    if (detailId) return table[detailId]?.includes(action) ?? false;
    if (forAllDetails) {
      const days = Object.values(table);
      // An empty list would pass `every`, so the length check makes the answer no when there are
      // no days. With two days that allow [EditReason, AssignSub] and [EditReason], EditReason is
      // permitted and AssignSub is not.
      return days.length > 0 && days.every((actions) => actions.includes(action));
    }
    // The object's own approval wins even when it is false; the fallback counts only while that
    // approval is unknown.
    return judge(action, undefined, ofType ?? 'vacancy', isApproved ?? fallbackIsApprovedForSubJobSearch);
  };
  const canTakeDetailAction = (action: DetailAction, day: PermissionDetail) => judge(action, day, day.type);

  const days = listDetails(object, type);
  // An object without days gets a yes here and in the next helper, so its edit flags stay on.
  // Prearrange and assign skip this step and need at least one day in the table.
  const onAllDays = (action: DetailAction) => days.length === 0 || canTakeAction(action, undefined, type, true);
  // Judges the listed days themselves instead of reading the table. One permitted day out of three
  // is enough.
  const onAnyDay = (action: DetailAction) => days.length === 0 || days.some((day) => canTakeDetailAction(action, day));
  // Kept in a constant because the location needs it too: it can be edited only where the dates
  // and times of all days can.
  const editAllDateTimesPermitted = onAllDays(DetailAction.EditDateTimes);
  return {
    addDatesPermitted: canTakeAction(ObjectAction.AddDate),
    deletePermitted: canTakeAction(ObjectAction.Delete),
    savePermitted: canTakeAction(ObjectAction.Edit),
    prearrangePermitted: canTakeAction(DetailAction.Prearrange, undefined, undefined, true),
    assignPermitted: canTakeAction(DetailAction.AssignSub, undefined, undefined, true),
    editAllReasonsPermitted: onAllDays(DetailAction.EditReason),
    editAllDateTimesPermitted,
    editLocationPermitted: editAllDateTimesPermitted && onAllDays(DetailAction.EditLocation),
    editAllAccountingCodesPermitted: onAllDays(DetailAction.EditAccountingCode),
    editAllPayCodesPermitted: onAllDays(DetailAction.EditPayCode),
    editAnyDateTimes: onAnyDay(DetailAction.EditDateTimes),
    editAnyReasons: onAnyDay(DetailAction.EditReason),
    editAnyAccountingCode: onAnyDay(DetailAction.EditAccountingCode),
    editAnyPayCode: onAnyDay(DetailAction.EditPayCode),
    editAdminNotesPermitted: canTakeAction(ObjectAction.EditNotesToAdmin),
    editSubNotesPermitted: canTakeAction(ObjectAction.EditNotesToSub),
    canChangeSubNeeded: canTakeAction(ObjectAction.ChangeSubNeeded),
    earliestDateToAdd: getEarliestDateToAdd(permissions, restrictions, isSysAdmin),
    canTakeAction,
    canTakeDetailAction,
  };
}
