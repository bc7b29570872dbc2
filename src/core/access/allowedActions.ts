import { ApprovalStatus, type PermissionEnum } from '#/core/api/schema.generated';
import { readDate, toISODateString } from '#/core/time/dates';
import {
  type DetailAction,
  getAllowedActionsByDetail,
  getAllowedObjectActions,
  type ObjectAction,
  type PermissionDetail,
} from './absenceRules';
import type { getUserPermissionRestrictions } from './permissions';

type List<Row> = readonly (Row | null)[] | null;

/** What the rules ask of a day, as the server or a form has it. */
export interface JudgedDay {
  id?: string | null;
  startTimeLocal?: string | null;
  /** There when a substitute has taken the day. */
  assignmentId?: string | null;
  lockedForExtracts?: boolean | null;
  verifiedAtUtc?: string | null;
}

export interface JudgedVacancy {
  orgId?: string | null;
  isClosed?: boolean | null;
  approvalStatus?: ApprovalStatus | null;
  isApprovedForSubJobSearch?: boolean | null;
  details?: List<JudgedDay>;
}

export interface JudgedAbsence extends JudgedVacancy {
  vacancies?: List<JudgedVacancy>;
}

/** What somebody may do with an absence or a vacancy as a whole, and with each of its days. */
export interface AllowedActions {
  objectActions: ObjectAction[];
  /** By the id of the absence's day. */
  absenceDetailActions: Record<string, DetailAction[]>;
  /** By the id of the vacancy's day. */
  vacancyDetailActions: Record<string, DetailAction[]>;
}

const listOf = <Row>(rows: List<Row> | undefined) => rows?.filter((row) => row !== null) ?? [];
const timeOf = (text: string | null | undefined) => (text ? readDate(text) : undefined);

const toPermissionDetail = (day: JudgedDay, type: PermissionDetail['type']): PermissionDetail => ({
  id: day.id ?? undefined,
  type,
  startTimeLocal: timeOf(day.startTimeLocal),
  verifiedAtUtc: timeOf(day.verifiedAtUtc),
  isFilled: Boolean(day.assignmentId),
  lockedForExtracts: day.lockedForExtracts ?? false,
});

export const listDetails = (object: JudgedVacancy | null | undefined, type: PermissionDetail['type']) =>
  listOf(object?.details).map((day) => toPermissionDetail(day, type));

type Rights = [
  permissions: readonly PermissionEnum[],
  restrictions: ReturnType<typeof getUserPermissionRestrictions>,
  isSysAdmin: boolean,
  isEmployee: boolean,
];

const dayOf = ({ startTimeLocal }: PermissionDetail) => startTimeLocal && toISODateString(startTimeLocal);

/** A day of an absence is filled and verified as the substitute's work on it is. */
export function resolveActionsForAbsence(absence: JudgedAbsence | null | undefined, ...rights: Rights): AllowedActions {
  const vacancies = listOf(absence?.vacancies);
  const shifts = vacancies.flatMap((vacancy) => listDetails(vacancy, 'absenceVacancy'));
  const filledDays = new Set(shifts.filter((shift) => shift.isFilled).map(dayOf));
  const verified = shifts
    .filter((shift) => shift.verifiedAtUtc)
    .map((shift) => [dayOf(shift), shift.verifiedAtUtc] as const);
  // Of several on one day the first one counts.
  const verifiedByDay = new Map(verified.reverse());
  const days = listDetails(absence, 'absence').map((day) => ({
    ...day,
    verifiedAtUtc: verifiedByDay.get(dayOf(day)),
    isFilled: filledDays.has(dayOf(day)),
  }));
  const circumstances = [
    absence?.approvalStatus ?? ApprovalStatus.Unknown,
    absence?.isClosed ?? false,
    ...rights,
    vacancies[0]?.isApprovedForSubJobSearch,
    absence?.orgId,
  ] as const;
  return {
    objectActions: getAllowedObjectActions(days, ...circumstances),
    absenceDetailActions: getAllowedActionsByDetail(days, ...circumstances),
    vacancyDetailActions: getAllowedActionsByDetail(shifts, ...circumstances),
  };
}

export function resolveActionsForVacancy(vacancy: JudgedVacancy | null | undefined, ...rights: Rights): AllowedActions {
  const days = listDetails(vacancy, 'vacancy');
  const circumstances = [
    vacancy?.approvalStatus ?? ApprovalStatus.Unknown,
    vacancy?.isClosed ?? false,
    ...rights,
    vacancy?.isApprovedForSubJobSearch,
    vacancy?.orgId,
  ] as const;
  return {
    objectActions: getAllowedObjectActions(days, ...circumstances),
    absenceDetailActions: {},
    vacancyDetailActions: getAllowedActionsByDetail(days, ...circumstances),
  };
}
