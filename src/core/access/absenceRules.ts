import { startOfDay, subDays } from 'date-fns';
import { ApprovalStatus, PermissionEnum as Right } from '#/core/api/schema.generated';
import { getSchoolTime } from '#/core/time/schoolTime';
import type { getUserPermissionRestrictions } from './permissions';

/** What may be done with one day or one shift. */
export const DetailAction = {
  RemoveDate: 'RemoveDate',
  EditDateTimes: 'EditDateTimes',
  EditReason: 'EditReason',
  EditLocation: 'EditLocation',
  EditPayCode: 'EditPayCode',
  EditAccountingCode: 'EditAccountingCode',
  Prearrange: 'Prearrange',
  AssignSub: 'AssignSub',
  ReassignSub: 'ReassignSub',
  RemoveSub: 'RemoveSub',
} as const;
export type DetailAction = keyof typeof DetailAction;

/** What may be done with an absence or a vacancy as a whole. */
export const ObjectAction = {
  AddDate: 'AddDate',
  Edit: 'Edit',
  Delete: 'Delete',
  EditNotesToAdmin: 'EditNotesToAdmin',
  EditAdminComments: 'EditAdminComments',
  EditNotesToSub: 'EditNotesToSub',
  ChangeSubNeeded: 'ChangeSubNeeded',
} as const;
export type ObjectAction = keyof typeof ObjectAction;

export const isDetailAction = (action: DetailAction | ObjectAction): action is DetailAction => action in DetailAction;

/** One day of an absence, or one shift of a vacancy. */
export interface PermissionDetail {
  /** None until the server knows it. */
  id?: string;
  type: 'absence' | 'absenceVacancy' | 'vacancy';
  startTimeLocal?: Date;
  verifiedAtUtc?: Date;
  /** A substitute has taken it. */
  isFilled: boolean;
  lockedForExtracts: boolean;
}

type Restrictions = ReturnType<typeof getUserPermissionRestrictions>;

/** What every question is asked with, in this order. */
type Circumstances = [
  approvalStatus: ApprovalStatus | null | undefined,
  isClosed: boolean,
  permissions: readonly Right[],
  restrictions: Restrictions,
  isSysAdmin: boolean,
  isEmployee: boolean,
  isApprovedForSubJobSearch?: boolean | null,
  /** Whose clocks tell what has begun. */
  orgId?: string | null,
];

/** What stands in the way of a change, and the permission to edit or to delete all the same. */
const obstacles = {
  locked: { edit: Right.AbsVacEditLocked, delete: Right.AbsVacDeleteLocked },
  verified: { edit: Right.AbsVacEditVerified, delete: Right.AbsVacDeleteVerified },
  filled: { edit: Right.AbsVacEditAssigned, delete: Right.AbsVacDeleteAssigned },
  past: { edit: Right.AbsVacEditPast, delete: Right.AbsVacDeletePast },
  begun: { edit: Right.AbsVacEditPastSameDay, delete: Right.AbsVacDeletePastSameDay },
  partiallyApproved: { edit: Right.AbsVacEditPartiallyApproved, delete: Right.AbsVacDeletePartiallyApproved },
  approved: { edit: Right.AbsVacEditApproved, delete: Right.AbsVacDeleteApproved },
};
type Obstacle = keyof typeof obstacles;

/** The first day that a permission reaches; none when the organisation sets no limit, a number of days back. */
function firstDayWithin(restrictions: Restrictions, permission: Right, today: Date) {
  const limits = restrictions
    .filter((entry) => entry.permission === permission)
    .flatMap((entry) => entry.restrictions)
    .filter(({ value }) => /^\d+$/.test(value));
  return limits.length > 0 ? subDays(today, Math.min(...limits.map(({ value }) => Number(value)))) : undefined;
}

/** The rules for one person and one absence or vacancy. */
function makeRules(
  ...[status, isClosed, permissions, restrictions, isSysAdmin, isEmployee, isApproved, orgId]: Circumstances
) {
  const now = getSchoolTime(orgId);
  const today = startOfDay(now);
  const held = new Set(permissions);
  const holds = (...any: Right[]) => isSysAdmin || any.some((permission) => held.has(permission));
  // What was called off, or lies on days on which the school is closed, can be changed by nobody.
  const isOpen = !isClosed && status !== ApprovalStatus.Cancelled && status !== ApprovalStatus.CancelledAfterApproved;

  function obstaclesTo(change: 'edit' | 'delete', day?: PermissionDetail) {
    const start = day?.startTimeLocal;
    const found: Obstacle[] = [];
    const meet = (obstacle: Obstacle, isThere: boolean | undefined) => {
      if (isThere && !holds(obstacles[obstacle][change])) found.push(obstacle);
    };
    meet('partiallyApproved', status === ApprovalStatus.PartiallyApproved);
    meet('approved', status === ApprovalStatus.Approved);
    meet('locked', day?.lockedForExtracts);
    meet('verified', Boolean(day?.verifiedAtUtc));
    meet('filled', day?.isFilled);
    if (start && start >= today) meet('begun', start <= now && !holds(obstacles.past[change]));
    else if (start) {
      const first = isSysAdmin ? undefined : firstDayWithin(restrictions, obstacles.past[change], today);
      if (first && start < first) found.push('past');
      else meet('past', true);
    }
    return found;
  }

  function judge(day: PermissionDetail | undefined, type: PermissionDetail['type']): Record<DetailAction, boolean> {
    const found = obstaclesTo('edit', day);
    const isFreeBut = (...ignored: Obstacle[]) => found.every((obstacle) => ignored.includes(obstacle));

    const canSave = isOpen && holds(Right.AbsVacSave);
    const canEdit = canSave && isFreeBut();
    // What changes nothing for the substitute.
    const canDescribe = canSave && isFreeBut('filled');

    // Who covers a day is no part of what was approved.
    const canStaff = isOpen && isFreeBut('filled', 'partiallyApproved', 'approved');
    const canAssign =
      canStaff &&
      holds(Right.AbsVacAssign) &&
      status !== ApprovalStatus.Denied &&
      (isApproved !== false || holds(Right.AbsVacAssignPriorToApproval));
    const canRemoveSub = canStaff && day?.isFilled !== false && holds(Right.AbsVacRemoveSub, Right.AbsVacRemoveSubDay);

    return {
      RemoveDate: canEdit,
      // The shifts of an absence have its times, unless one may give the substitute others.
      EditDateTimes: canEdit && (type !== 'absenceVacancy' || holds(Right.AbsVacEditSubTimes)),
      EditReason: canDescribe,
      EditLocation: canEdit,
      EditPayCode: canDescribe && holds(Right.AbsVacSavePayCode),
      EditAccountingCode: canDescribe && holds(Right.AbsVacSaveAccountCode),
      Prearrange: canAssign,
      AssignSub: canAssign && (!day?.isFilled || canRemoveSub),
      ReassignSub: canAssign && canRemoveSub,
      RemoveSub: canRemoveSub,
    };
  }

  function judgeAll(days: readonly PermissionDetail[]): Record<ObjectAction, boolean> {
    const canAdd = judge(undefined, 'absence').EditDateTimes;
    const canEdit = canAdd && (days.length === 0 || days.some((day) => judge(day, day.type).EditReason));
    return {
      AddDate: canAdd,
      Edit: canEdit,
      Delete: isOpen && holds(Right.AbsVacDelete) && days.every((day) => obstaclesTo('delete', day).length === 0),
      EditNotesToAdmin: canEdit,
      EditAdminComments: canEdit && !isEmployee,
      EditNotesToSub: canEdit,
      ChangeSubNeeded: canEdit && holds(Right.AbsVacRequestReplacement),
    };
  }

  return { judge, judgeAll };
}

/** What may be done with each day, by its id. Days without one share an entry: what may be done with all of them. */
export function getAllowedActionsByDetail(days: readonly PermissionDetail[], ...circumstances: Circumstances) {
  const { judge } = makeRules(...circumstances);
  const allowed: Record<string, DetailAction[]> = {};
  for (const day of days) {
    const id = day.id ?? '';
    const may = judge(day, day.type);
    allowed[id] = (allowed[id] ?? Object.values(DetailAction)).filter((action) => may[action]);
  }
  return allowed;
}

/** What may be done with the absence or vacancy that has these days. */
export function getAllowedObjectActions(days: readonly PermissionDetail[], ...circumstances: Circumstances) {
  const may = makeRules(...circumstances).judgeAll(days);
  return Object.values(ObjectAction).filter((action) => may[action]);
}

/** Whether something may be done with a day or, without one, with a day that is still to come. */
export function canDoDetailAction(
  action: DetailAction,
  day: PermissionDetail | undefined,
  type: PermissionDetail['type'],
  isClosed: boolean,
  permissions: readonly Right[],
  restrictions: Restrictions,
  isSysAdmin: boolean,
  isEmployee: boolean,
  approvalStatus?: ApprovalStatus | null,
  isApproved?: boolean | null,
  orgId?: string | null,
) {
  return makeRules(
    approvalStatus,
    isClosed,
    permissions,
    restrictions,
    isSysAdmin,
    isEmployee,
    isApproved,
    orgId,
  ).judge(day, type)[action];
}

/** The first day that may be added; none when all may. An absence can always be reported on its very day. */
export function getEarliestDateToAdd(
  permissions: readonly Right[],
  restrictions: Restrictions,
  isSysAdmin: boolean,
): Date | undefined {
  if (isSysAdmin) return undefined;
  const today = startOfDay(new Date());
  return permissions.includes(Right.AbsVacEditPast) ? firstDayWithin(restrictions, Right.AbsVacEditPast, today) : today;
}
