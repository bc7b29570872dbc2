/*
 * Turns the rows of a vacancy into inputs for the API, provided that every split of accounting
 * codes adds up. The errors of all rows are gathered first, and a single one is enough to stop
 * before anything is converted. Otherwise each input is paired with the row it came from, and the
 * pairs are sorted.
 */
import type { AbsenceVacancyDetailInput } from '#/core/api/schema.generated';
import { compareTexts } from '#/core/utils/lists';
import { roundToHundredths } from '#/core/utils/roundToHundredths';
import { Result } from '../foundations/Result';
import type { AbsencePrearrangeState } from './AbsencePrearrangeState';
import type { AbsenceVacancyDetailId } from './AbsenceVacancyDetailInfo';
import { AbsenceVacancyDetailError } from './AbsenceVacancyError';
import { toVacancyDetailInputs } from './toVacancyDetailInputs';
import type { AbsenceVacancyDetailRow, AbsenceVacancyUnifiedDetail } from './unifyAbsenceVacancyDetails';

export interface ValidatedVacancyDetail {
  id: AbsenceVacancyDetailId;
  unified: AbsenceVacancyUnifiedDetail;
  input: AbsenceVacancyDetailInput;
}

/**
 * Gives at most one error per row. Rows whose code isn't of type 'multiple' have nothing to add up
 * and pass.
 */
function findError({ id: detailId, detail }: AbsenceVacancyDetailRow): AbsenceVacancyDetailError | undefined {
  const { accountingCode } = detail;
  if (accountingCode.type !== 'multiple') return undefined;
  const { allocations } = accountingCode;
  // An allocation of 0 counts as incomplete, just like a missing one. An empty list gets through
  // here but fails below, as its sum is 0.
  if (!allocations.every(({ id, allocation }) => id && allocation)) {
    return AbsenceVacancyDetailError.incompleteAccountingCodes({ detailId });
  }
  // Adding fractions can miss 100 by a tiny float error, so the sum is rounded before it is
  // compared; 33.3 three times is 99.9 and still fails.
  const sum = allocations.reduce((total, { allocation = 0 }) => total + allocation, 0);
  return roundToHundredths(sum) === 100
    ? undefined
    : AbsenceVacancyDetailError.wrongAccountingCodeAllocationSum({ detailId });
}

/** The shifts of a vacancy in the order they start, or all that is wrong with their accounting codes. */
export function validateAbsenceVacancyDetails(
  rows: readonly AbsenceVacancyDetailRow[],
  prearrangements: AbsencePrearrangeState['assignments'] | undefined,
  canEditAccountingCodes: boolean,
): Result<ValidatedVacancyDetail[], AbsenceVacancyDetailError[]> {
  const errors = rows.map(findError).filter((error) => error !== undefined);
  if (errors.length > 0) return Result.failure(errors);
  // The index ties an input to its row, which needs one input per row in the order of the rows.
  // Sorting therefore has to wait until the pairs exist.
  const details = toVacancyDetailInputs(rows, prearrangements, canEditAccountingCodes).map((input, index) => {
    const { id, detail } = rows[index] as AbsenceVacancyDetailRow;
    return { id, unified: detail, input };
  });
  // The sort works in place on the new array of pairs, so the caller's rows keep their order.
  // Start times decide only between shifts of the same date.
  return Result.success(
    details.sort((a, b) => compareTexts(a.input.date, b.input.date) || a.input.startTime - b.input.startTime),
  );
}
