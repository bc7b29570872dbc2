/*
 * Checks one position's vacancy in two stages and shapes it for saving. The notes and the shifts
 * are checked first; only shifts that passed are compared for overlaps, because the comparison
 * needs their finished input. When both stages succeed, the values, files and shifts are put
 * together, and shifts known to the server get their ids back.
 */
import { addDays } from 'date-fns';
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
import type { AbsenceVacancyDetailRow } from './unifyAbsenceVacancyDetails';
import { type ValidatedVacancyDetail, validateAbsenceVacancyDetails } from './validateAbsenceVacancyDetails';

/**
 * The limit itself is allowed: 1500 characters pass, 1501 fail.
 */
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
  const checked = Result.record({
    notesToReplacement:
      (notesToReplacement?.length ?? 0) > maxNotesLength
        ? Result.failure('tooLong' as const)
        : Result.success(notesToReplacement),
    details: validateAbsenceVacancyDetails(rows, form?.prearrange?.assignments, canEditAccountingCodes),
  });
  if (checked.type === 'failure') return Result.failure(AbsenceVacancyError.formErrors(checked.error));

  const { details } = checked.value;
  // Both comparisons are strict, so shifts may touch: one that ends at 43200 and one that starts
  // at 43200 on the same day don't conflict.
  const conflict = findPair(details, (a, b) => startOf(a.input) < endOf(b.input) && startOf(b.input) < endOf(a.input));
  if (conflict) {
    const [detail1, detail2] = conflict.map(toConflictingDetail) as [ConflictingDetail, ConflictingDetail];
    return Result.failure(AbsenceVacancyError.formErrors({ timeConflict: { detail1, detail2 } }));
  }
  // `details` stands after `values`, so the checked shifts win over a field of that name.
  return Result.success({
    positionId,
    fileUploadIds: form?.fileAttachments.formAttachments.map((file) => file.fileUploadId),
    needsReplacementDetails,
    ...values,
    details: details.map((detail) => withSavedId(detail, vacancies)),
  });
}

// Texts in their order are moments in theirs.
const toMoment = (date: string, seconds: number) => `${date} ${String(seconds).padStart(5, '0')}`;
/**
 * The padding keeps text order true: unpadded, 3600 would sort after 28800, but 03600 comes before
 * it.
 */
const startOf = ({ date, startTime }: AbsenceVacancyDetailInput) => toMoment(date, startTime);
/**
 * An end before its start belongs to the next day: from 79200 to 21600 runs past midnight. Equal
 * times stay on the same day.
 */
const endOf = ({ date, startTime, endTime }: AbsenceVacancyDetailInput) =>
  toMoment(startTime > endTime ? dateStr.serialize(addDays(dateStr.parse(date), 1)) : date, endTime);

type ConflictingDetail = ReturnType<typeof toConflictingDetail>;
/**
 * Gives the times as the row holds them, not the seconds that were compared.
 */
const toConflictingDetail = ({ id, unified, input }: ValidatedVacancyDetail) => ({
  date: input.date,
  detailId: id,
  from: unified.times.from,
  to: unified.times.to,
});

/** Without its id, a saved shift whose times were changed would be a new one, and its substitute would lose it. */
function withSavedId({ id, input }: ValidatedVacancyDetail, vacancies: AbsenceVacancyDataArg | undefined) {
  // An id already in the input stays. The server's id is added only for a row that came from
  // there, and only when the vacancy data is a `cleanEdit`.
  if (input.id || id.type !== 'fromServer' || vacancies?.type !== 'cleanEdit') return input;
  return { ...input, id: id.serverId };
}
