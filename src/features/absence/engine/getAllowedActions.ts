/*
 * Works out what a person may do with a loaded absence, its days and its shifts. Days and shifts
 * are first reduced to the same small record, and the shared rules are then asked three times
 * under one set of rights. `getCanTakeAction` makes these lists once and returns a function that
 * looks its answers up in them, turning to the rules themselves where a detail has no list. That
 * function keeps the absence and access it was made with, so a change in either needs a new one.
 */
import {
  canDoDetailAction,
  DetailAction,
  getAllowedActionsByDetail,
  getAllowedObjectActions,
  type ObjectAction,
  type PermissionDetail,
} from '#/core/access/absenceRules';
import {
  getUserPermissionRestrictions,
  getUserPermissions,
  resolveRoleFromUserInterfaceType,
} from '#/core/access/permissions';
import { ApprovalStatus } from '#/core/api/schema.generated';
import type { UserInterfaceType } from '#/core/constants/interface';
import type { UserAccess } from '#/core/session/person';
import { readDate } from '#/core/time/dates';
import { groupByKeyType } from './foundations/records';
import type { ParsedAbsence } from './loading/parseAbsence';

/** What the person may do with an absence as a whole, and with each of its days and shifts. */
export interface AbsenceAllowedActions {
  objectActions: ObjectAction[];
  /** By the id of the day. */
  absenceDetailActions: Record<string, DetailAction[]>;
  /** By the id of the shift. */
  vacancyDetailActions: Record<string, DetailAction[]>;
}

/**
 * Null, undefined and an empty text all become undefined before `readDate` is reached.
 */
const timeOf = (text: string | null | undefined) => (text ? readDate(text) : undefined);

function rightsOf(
  absence: ParsedAbsence | undefined,
  orgId: string,
  access: UserAccess,
  type?: UserInterfaceType | null,
) {
  const role = resolveRoleFromUserInterfaceType(type);
  // The first vacancy speaks for all of them. Without one the flag stays undefined, which lets
  // `getCanTakeAction` use its caller's value.
  const [vacancy] = Object.values(absence?.vacancies ?? {});
  return {
    isClosed: absence?.isClosed ?? false,
    permissions: getUserPermissions(access.permissionsByOrg, orgId, role),
    restrictions: getUserPermissionRestrictions(access.permissionsByOrg, orgId, role),
    isSysAdmin: access.isSysAdmin,
    isEmployee: role === 'employee',
    isApprovedForSubJobSearch: vacancy?.isApprovedForSubJobSearch,
  };
}

export function getAllowedActions(
  absence: ParsedAbsence | undefined,
  orgId: string,
  userAccess: UserAccess,
  interfaceType?: UserInterfaceType | null,
): AbsenceAllowedActions {
  const shifts = Object.values(absence?.vacancies ?? {}).flatMap((vacancy) => vacancy.details);
  // A day finds its shifts by start date alone, whichever vacancy they belong to.
  const shiftsByDate = groupByKeyType(shifts, (shift) => shift.startDate);

  const absenceRecords = Object.values(absence?.details ?? {}).map((detail): PermissionDetail => {
    // One shift is enough to mark the whole day: of two shifts with ids, one with an assignment
    // and one without, the day counts as filled. A day without shifts is neither filled nor
    // verified.
    const sameDay = shiftsByDate[detail.startDate] ?? [];
    return {
      id: detail.id,
      type: 'absence',
      startTimeLocal: timeOf(detail.startTimeLocal),
      verifiedAtUtc: timeOf(sameDay.find((shift) => shift.verifiedAtUtc)?.verifiedAtUtc),
      isFilled: sameDay.some((shift) => shift.id && shift.assignmentId),
      lockedForExtracts: detail.lockedForExtracts,
    };
  });
  // A shift without an id has no key to be listed under, though above it can still lend its day a
  // verified time.
  const vacancyRecords = shifts
    .filter((shift) => shift.id)
    .map(
      (shift): PermissionDetail => ({
        id: shift.id,
        type: 'absenceVacancy',
        startTimeLocal: timeOf(shift.startTimeLocal),
        verifiedAtUtc: timeOf(shift.verifiedAtUtc),
        isFilled: Boolean(shift.assignmentId),
        lockedForExtracts: shift.lockedForExtracts,
      }),
    );

  const rights = rightsOf(absence, orgId, userAccess, interfaceType);
  // Spread into the rules by position, so the order must stay that of their parameters. `as const`
  // makes it a tuple, which such a spread needs.
  const common = [
    absence?.approvalStatus ?? ApprovalStatus.Unknown,
    rights.isClosed,
    rights.permissions,
    rights.restrictions,
    rights.isSysAdmin,
    rights.isEmployee,
    rights.isApprovedForSubJobSearch,
  ] as const;
  return {
    objectActions: getAllowedObjectActions(absenceRecords, ...common),
    absenceDetailActions: getAllowedActionsByDetail(absenceRecords, ...common),
    vacancyDetailActions: getAllowedActionsByDetail(vacancyRecords, ...common),
  };
}

/**
 * `in` looks at the keys of `DetailAction`, so an action passes when its value is also the name of
 * a member.
 */
const isDetailAction = (action: ObjectAction | DetailAction): action is DetailAction => action in DetailAction;

/** Answers whether the person may do one thing: with the whole absence, with one detail, or with every detail. */
export function getCanTakeAction(
  absence: ParsedAbsence | undefined,
  orgId: string,
  userAccess: UserAccess,
  interfaceType?: UserInterfaceType | null,
) {
  const allowed = getAllowedActions(absence, orgId, userAccess, interfaceType);
  const rights = rightsOf(absence, orgId, userAccess, interfaceType);

  return (
    action: ObjectAction | DetailAction | undefined,
    objectType: PermissionDetail['type'],
    detailId?: string,
    forAllDetails?: boolean,
    isApprovedForSubJobSearch?: boolean,
  ): boolean => {
    if (!action) return false;
    if (!isDetailAction(action)) return allowed.objectActions.includes(action);
    const table = objectType === 'absence' ? allowed.absenceDetailActions : allowed.vacancyDetailActions;
    const ofDetail = detailId === undefined ? undefined : table[detailId];
    // An empty list is truthy too: it answers no here, and `forAllDetails` is not considered.
    if (ofDetail) return ofDetail.includes(action);
    if (forAllDetails && absence) {
      const entries = Object.values(table);
      // `every` is true of an empty list, so without the length check an absence with no shifts
      // would allow everything on all of them.
      return entries.length > 0 && entries.every((actions) => actions.includes(action));
    }
    // Reached without an id or with one that has no list, such as that of a new shift. No record
    // is passed, so the rights and the approval status decide. The absence's own search flag, even
    // false, goes before the argument.
    return canDoDetailAction(
      action,
      undefined,
      objectType,
      rights.isClosed,
      rights.permissions,
      rights.restrictions,
      rights.isSysAdmin,
      rights.isEmployee,
      absence?.approvalStatus ?? undefined,
      rights.isApprovedForSubJobSearch ?? isApprovedForSubJobSearch,
    );
  };
}
