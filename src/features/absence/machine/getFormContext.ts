/*
 * Gathers into one object what the absence form may do and what it starts from. The permission
 * checks come from getCanTakeAction, bound once to the absence, the organisation, the user and the
 * interface, while lookups for positions and tracking types are made from the employee. The loaded
 * data itself passes through unchanged.
 */
import { DetailAction, ObjectAction } from '#/core/access/absenceRules';
import { FeatureFlag, PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { UserAccess } from '#/core/session/person';
import type { AbsenceFormContext } from './AbsenceFormContext';
import type { ScheduleDateLookup } from './calendar/AbsenceV2UIState';
import { getCanTakeAction } from './getAllowedActions';
import type { AbsenceServerData } from './loading/AbsenceServerData';
import { makeEffectivePositionLookup } from './schedules/makeEffectivePositionLookup';
import { makeGetDefaultTrackingType } from './schedules/makeGetDefaultTrackingType';

/** What every step of the form knows of the absence, the employee and the person who fills it in. */
export function getFormContext(
  { absence, orgId, employee, absenceReasonBalances, effectiveAbsenceReasons }: AbsenceServerData,
  scheduleDateLookup: ScheduleDateLookup,
  userAccess: UserAccess,
  interfaceType: UserInterfaceType | null | undefined,
  featureFlags: readonly (FeatureFlag | null)[],
  role: AbsenceFormContext['role'],
): AbsenceFormContext {
  const canTakeAction = getCanTakeAction(absence, orgId, userAccess, interfaceType);
  // The role argument only picks the permission entry behind canEditAccountingCodes, where a
  // missing organisation or role means false. The role in the result follows interfaceType
  // instead: null, or anything but ADMIN_TYPE, gives 'employee'. Partial acceptance is on by
  // default only if both flags are present.
  return {
    absenceReasonBalances,
    canAddDate: canTakeAction(ObjectAction.AddDate, 'absence'),
    // Asked per detail, unlike canAddDate, which is settled once for the whole absence.
    canRemoveDetail: (id) => canTakeAction(DetailAction.RemoveDate, 'absence', id),
    canChangeTimes: (id) => canTakeAction(DetailAction.EditDateTimes, 'absence', id),
    canEditAccountingCodes:
      userAccess.permissionsByOrg
        .find((entry) => entry.orgId === orgId)
        ?.permissionsByRole.find((entry) => entry.role === role)
        ?.permissions.includes(PermissionEnum.AbsVacSaveAccountCode) ?? false,
    defaultAllowSubToAcceptPart: [FeatureFlag.AllowPartialAssignment, FeatureFlag.DefaultPartialAssignmentOn].every(
      (flag) => featureFlags.includes(flag),
    ),
    effectivePositionLookup: makeEffectivePositionLookup(employee),
    effectiveAbsenceReasons,
    employee,
    getDefaultTrackingType: makeGetDefaultTrackingType(employee),
    scheduleDateLookup,
    role: interfaceType === UserInterfaceType.ADMIN_TYPE ? 'admin' : 'employee',
    originalAbsence: absence,
  };
}
