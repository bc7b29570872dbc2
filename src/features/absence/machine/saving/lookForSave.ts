import type { ErrorLike } from '@apollo/client';
import { toUnsent } from '#/core/api/errors';
import type { AbsenceCreateInput } from '#/core/api/schema.generated';
import { AppCmd } from '#/core/store/appCmd';
import {
  type AbsenceReturn,
  GetAbsence,
  GetAbsenceEmployeeSchedule,
  type GetAbsenceEmployeeScheduleQuery,
} from '../../operations.generated';
import { AbsenceV2MutationAction } from './AbsenceV2MutationState';
import type { MutationPayload } from './MutationPayload';
import { wasSaved } from './wasSaved';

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

const askForAbsence =
  (
    fetchPolicy: 'network-only' | 'no-cache',
    failActionCreator: (error: ErrorLike) => AbsenceV2MutationAction = () => Action.foundNothingOut(),
  ) =>
  (id: string): AppCmd<AbsenceV2MutationAction> =>
    AppCmd.queryOnce(GetAbsence, {
      variables: { id },
      fetchPolicy,
      successActionCreator: (data) => Action.foundAbsence(data.absence?.byId),
      failActionCreator,
    });

/** The answer also reaches the form, by the cache, which it watches. */
export const readAgain = askForAbsence('network-only');
export const lookForAbsence = askForAbsence('no-cache');
/** Before a change is sent: without an answer it isn't. */
export const lookForNews = askForAbsence('network-only', (error) => Action.mutationReturnedError(toUnsent(error)));

/** The employee's absences on the first of the days that were sent: a created one is among them. */
export const listCandidates = ({ employee }: GetAbsenceEmployeeScheduleQuery, { details }: AbsenceCreateInput) =>
  (employee?.employeeAbsenceSchedule ?? []).flatMap((absence) =>
    absence?.details?.some((day) => day?.startDate === details[0]?.date) ? absence.id : [],
  );

export const isThere = (absence?: AbsenceReturn | null): absence is AbsenceReturn =>
  Boolean(absence && !absence.isDeleted);

/** Whether the absence is what this save made of it, and not what it was before or what somebody else made of it. */
export function wasCarriedOut(payload: MutationPayload, absence?: AbsenceReturn | null) {
  if (payload.type === 'delete') return !isThere(absence);
  if (!isThere(absence)) return false;
  const isNew = payload.type === 'create' || absence.rowVersion !== payload.payload.rowVersion;
  return isNew && wasSaved(absence, payload.payload);
}
