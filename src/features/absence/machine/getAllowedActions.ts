/*
 * Works out what a person may do with an absence from their role, their permissions in the
 * organisation and the state of the absence. Rights are gathered in one place and passed to the
 * shared rules, which judge the absence as a whole and its details. Deleting is decided by putting
 * the same question to copies with fewer days. Single questions are answered from the judged
 * tables first, and by the general rule where these have no entry.
 */
import {
  canDoDetailAction,
  type DetailAction,
  isDetailAction,
  ObjectAction,
  type PermissionDetail,
} from '#/core/access/absenceRules';
import { resolveActionsForAbsence } from '#/core/access/allowedActions';
import {
  getUserPermissionRestrictions,
  getUserPermissions,
  resolveRoleFromUserInterfaceType,
} from '#/core/access/permissions';
import type { UserInterfaceType } from '#/core/constants/interface';
import type { UserAccess } from '#/core/session/person';
import { readDate } from '#/core/time/dates';
import { getSchoolTime } from '#/core/time/schoolTime';
import { splitAbsence, withDays } from './days/splitDates';
import type { ParsedAbsence } from './loading/parseAbsence';

/**
 * Mirrors the parameters of `getAllowedActions` after the absence, so that they can be passed on
 * by spreading; the order must stay the same in both.
 */
type Rights = [orgId: string, access: UserAccess, type?: UserInterfaceType | null];

function rightsOf(
  absence: ParsedAbsence | undefined,
  orgId: string,
  access: UserAccess,
  type?: UserInterfaceType | null,
) {
  const role = resolveRoleFromUserInterfaceType(type);
  // Only the first vacancy is looked at; without one the approval stays undefined, which leaves
  // room for the caller's own answer.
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

/** What the person may do with an absence as a whole, and with each of its days and shifts. */
export function getAllowedActions(
  absence: ParsedAbsence | undefined,
  orgId: string,
  userAccess: UserAccess,
  interfaceType?: UserInterfaceType | null,
) {
  const { permissions, restrictions, isSysAdmin, isEmployee } = rightsOf(absence, orgId, userAccess, interfaceType);
  // The rules are given lists where the parsed absence has records. Without an absence this stays
  // undefined.
  const judged = absence && {
    ...absence,
    details: Object.values(absence.details),
    vacancies: Object.values(absence.vacancies),
  };
  return resolveActionsForAbsence(judged, permissions, restrictions, isSysAdmin, isEmployee);
}

/** What may be deleted of an absence: all of it, and if it has begun, the days that are left of it. */
export function getDeletable(absence: ParsedAbsence | undefined, ...rights: Rights) {
  // Takes any version of the absence, so a copy with fewer days is judged by the same rules as the
  // real one.
  const mayDelete = (some: ParsedAbsence) =>
    getAllowedActions(some, ...rights).objectActions.includes(ObjectAction.Delete);
  if (!absence) return { isWhole: false, leftDates: [], hasBegun: false };
  const isWhole = mayDelete(absence);
  const { settled, coming } = splitAbsence(absence);
  // The settled days stay, and the coming ones are offered if an absence made of them alone could
  // be deleted.
  if (settled.length > 0 && mayDelete(withDays(absence, coming)))
    return { isWhole, leftDates: coming, hasBegun: false };
  // Once today's work has begun, not everybody may take it out: the days after it can go all the same.
  const now = getSchoolTime(absence.orgId);
  // A day without a start time counts from its date. Work that starts exactly now has begun, as
  // only later starts pass.
  const later = coming.filter((date) => readDate(absence.details[date]?.startTimeLocal ?? date) > now);
  // Asked only if the whole can't go and some day has dropped out. With three coming days of which
  // today's has begun, two are left and judged by themselves.
  const isLeft = !isWhole && later.length < coming.length && mayDelete(withDays(absence, later));
  return { isWhole, leftDates: isLeft ? later : [], hasBegun: isLeft };
}

/** Answers whether the person may do one thing: with the whole absence, with one detail, or with every detail. */
export function getCanTakeAction(
  absence: ParsedAbsence | undefined,
  orgId: string,
  userAccess: UserAccess,
  interfaceType?: UserInterfaceType | null,
) {
  // Judged once here and then used for each question, so a changed absence needs a new function.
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
    // An id that is not in the table, such as that of a day just added, gives undefined and is
    // left to the steps below.
    const ofDetail = detailId === undefined ? undefined : table[detailId];
    if (ofDetail) return ofDetail.includes(action);
    if (forAllDetails && absence) {
      const entries = Object.values(table);
      // `every` is true for an empty list, so the length is checked first: without details there
      // is nothing that could be allowed.
      return entries.length > 0 && entries.every((actions) => actions.includes(action));
    }
    // Reached for a detail without an entry, for a question that names none, and where there is no
    // absence yet. No detail is passed, so the rights and the state of the absence decide; the
    // vacancy's own approval comes before the one handed in.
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
