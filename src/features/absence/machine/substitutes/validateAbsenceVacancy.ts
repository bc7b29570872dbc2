/*
 * Turns the merged rows of a vacancy into the input for the server, or into an error value that
 * the form can show; nothing is thrown for bad input. Notes and details are checked together, and
 * only when both pass are the shifts compared for overlaps. Last, saved shifts get their ids back
 * from the original vacancy.
 */
import { differenceInCalendarDays } from 'date-fns';
import type {
  AbsenceNeedsReplacementDetailInput,
  AbsenceVacancyDetailInput,
  AbsenceVacancyInput,
} from '#/core/api/schema.generated';
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import { dateStr } from '../foundations/dateStr';
import { findPair } from '../foundations/lists';
import { Result } from '../foundations/Result';
import { AbsenceVacancyError } from './AbsenceVacancyError';
import type { AbsenceVacancyForm } from './AbsenceVacancyForm';
import { getVacancyValues } from './getVacancyValues';
import { type AbsenceVacancyDetailRow, savedShiftsById } from './unifyAbsenceVacancyDetails';
import { type ValidatedVacancyDetail, validateAbsenceVacancyDetails } from './validateAbsenceVacancyDetails';

const maxNotesLength = 1500;

/** The vacancy of one position as it is saved, or all that is wrong with it. */
export function validateAbsenceVacancy(
  form: AbsenceVacancyForm | undefined,
  positionId: string,
  needsReplacementDetails: AbsenceNeedsReplacementDetailInput[],
  rows: readonly AbsenceVacancyDetailRow[],
  vacancies: AbsenceVacancyDataArg | undefined,
  canEditAccountingCodes: boolean,
): Result<AbsenceVacancyInput, AbsenceVacancyError> {
  const values = getVacancyValues(form, vacancies);
  const { notesToReplacement } = values;
  // Both checks run before either result is looked at, so the user sees the two kinds of error at
  // once. Missing notes count as length 0 and pass.
  const checked = Result.record({
    notesToReplacement:
      (notesToReplacement?.length ?? 0) > maxNotesLength
        ? Result.failure('tooLong' as const)
        : Result.success(notesToReplacement),
    details: validateAbsenceVacancyDetails(rows, form?.prearrange?.assignments, canEditAccountingCodes),
  });
  if (checked.type === 'failure') return Result.failure(AbsenceVacancyError.formErrors(checked.error));

  const { details } = checked.value;
  // Compares the validated inputs, whose times are seconds from midnight; that is why it has to
  // wait for the checks above.
  const conflict = findPair(details, (a, b) => areOverlapping(a.input, b.input));
  if (conflict) {
    const [detail1, detail2] = conflict.map(toConflictingDetail) as [ConflictingDetail, ConflictingDetail];
    return Result.failure(AbsenceVacancyError.formErrors({ timeConflict: { detail1, detail2 } }));
  }
  // Without a form, fileUploadIds is undefined, not an empty list. The details come last, so
  // nothing in the spread values can replace them.
  return Result.success({
    positionId,
    fileUploadIds: form?.fileAttachments.formAttachments.map((file) => file.fileUploadId),
    needsReplacementDetails,
    ...values,
    details: details.map((detail) => withSavedId(detail, vacancies)),
  });
}

const daySeconds = 24 * 60 * 60;
/**
 * A start later than the end means the shift runs into the next day: 22:00 to 02:00 ends at 7,200
 * + 86,400 = 93,600. Equal times are not extended.
 */
const endOf = ({ startTime, endTime }: AbsenceVacancyDetailInput) =>
  startTime > endTime ? endTime + daySeconds : endTime;

/** Whether the second of two shifts begins before the first one has ended. Those that only touch don't overlap. */
function areOverlapping(first: AbsenceVacancyDetailInput, second: AbsenceVacancyDetailInput) {
  if (first.date === second.date) return first.startTime < endOf(second) && second.startTime < endOf(first);
  // From here on, the first shift must be the one with the earlier date. An end at midnight is
  // exactly 86,400 and does not reach the next day.
  if (endOf(first) <= daySeconds) return false;
  const days = differenceInCalendarDays(dateStr.parse(second.date), dateStr.parse(first.date));
  // Measured from the first shift's midnight: a start at 01:00 a day later is 3,600 + 86,400 =
  // 90,000, which is before 93,600 and so overlaps.
  return second.startTime + days * daySeconds < endOf(first);
}

type ConflictingDetail = ReturnType<typeof toConflictingDetail>;
const toConflictingDetail = ({ id, unified, input }: ValidatedVacancyDetail) => ({
  date: input.date,
  detailId: id,
  from: unified.times.from,
  to: unified.times.to,
});

/** Without its id, a saved shift whose times were changed would be a new one, and its substitute would lose it. */
function withSavedId({ id, input }: ValidatedVacancyDetail, vacancies: AbsenceVacancyDataArg | undefined) {
  // Added shifts and those of a vacancy not yet saved pass through without an id.
  if (input.id || id.type !== 'fromServer' || !vacancies || !('original' in vacancies)) return input;
  const saved = savedShiftsById(vacancies.original.details)[id.serverId];
  return saved ? { ...input, id: saved.id } : input;
}
