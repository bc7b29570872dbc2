import type { AbsenceDetailInput } from '#/core/api/schema.generated';
import { AppCmd } from '#/core/store/appCmd';
import {
  type AbsenceReturn,
  GetAbsence,
  GetAbsenceEmployeeSchedule,
  type GetAbsenceEmployeeScheduleQuery,
} from '../../operations.generated';
import { AbsenceV2MutationAction } from './AbsenceV2MutationState';
import type { MutationPayload } from './MutationPayload';

const Action = AbsenceV2MutationAction;

/** Asks the server what has become of a save whose answer got lost. */
export function lookForSave(payload: MutationPayload): AppCmd<AbsenceV2MutationAction> {
  if (payload.type === 'delete') return lookForAbsence(payload.absenceId);
  if (payload.type === 'edit') return lookForAbsence(payload.payload.id);
  const { employeeId, details } = payload.payload;
  const dates = details.map(({ date }) => date).sort();
  return AppCmd.queryOnce(GetAbsenceEmployeeSchedule, {
    variables: { employeeId, fromDate: dates[0] ?? '', toDate: dates.at(-1) ?? '' },
    fetchPolicy: 'no-cache',
    successActionCreator: Action.foundSchedule,
    failActionCreator: () => Action.foundNothingOut(),
  });
}

/** The answer reaches the form by the cache, which it watches. */
export const readAgain = (id: string): AppCmd<never> =>
  AppCmd.queryOnce(GetAbsence, { variables: { id }, fetchPolicy: 'network-only' });

export const lookForAbsence = (id: string): AppCmd<AbsenceV2MutationAction> =>
  AppCmd.queryOnce(GetAbsence, {
    variables: { id },
    fetchPolicy: 'no-cache',
    successActionCreator: (data) => Action.foundAbsence(data.absence?.byId),
    failActionCreator: () => Action.foundNothingOut(),
  });

type Day = [date: string | null, dayPart: string | null, reasonIds: (string | null | undefined)[]];

const daysAreEqual = (saved: Day[], sent: AbsenceDetailInput[]) => {
  const name = ([date, dayPart, reasonIds]: Day) => [date, dayPart, ...[...reasonIds].sort()].join(' ');
  const wanted = sent.map(({ date, dayPartId, reasons }) =>
    name([date, dayPartId, reasons.map((reason) => reason.absenceReasonId)]),
  );
  return saved.map(name).sort().join() === [...wanted].sort().join();
};

/** The id of the employee's absence with the very days that were sent. Two can't be: they would overlap. */
export const findCreatedId = ({ employee }: GetAbsenceEmployeeScheduleQuery, sent: AbsenceDetailInput[]) =>
  employee?.employeeAbsenceSchedule?.find((absence) =>
    daysAreEqual(
      (absence?.details ?? []).flatMap((day): Day[] =>
        day ? [[day.startDate, day.dayPartId, (day.reasonUsages ?? []).map((usage) => usage?.absenceReason?.id)]] : [],
      ),
      sent,
    ),
  )?.id;

/** Whether the absence is what this save made of it, and not what it was before or what somebody else made of it. */
export function wasCarriedOut(payload: MutationPayload, absence?: AbsenceReturn | null) {
  if (payload.type === 'delete') return !absence || absence.isDeleted;
  if (!absence) return false;
  const { details, notesToApprover } = payload.payload;
  const hasNotes = notesToApprover == null || absence.notesToApprover?.trim() === notesToApprover.trim();
  if (payload.type === 'create') return hasNotes;
  return (
    hasNotes &&
    absence.rowVersion !== payload.payload.rowVersion &&
    daysAreEqual(
      (absence.details ?? []).flatMap((day): Day[] =>
        day ? [[day.startDate, day.dayPartId, (day.reasonUsages ?? []).map((usage) => usage?.absenceReasonId)]] : [],
      ),
      details,
    )
  );
}
