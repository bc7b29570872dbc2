/*
 * Turns the unified rows of a vacancy into the detail inputs of the API: minutes become seconds,
 * percent become fractions, and each row gets the substitute arranged for it on its day. For a
 * projection the rows are first built from the edits and the server's shifts, and they are sent
 * only if the times of at least one were set by hand.
 */
import type { AbsenceVacancyDetailInput, AccountingCodeAllocationInput } from '#/core/api/schema.generated';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import { groupByKeyType, recordEntries } from '../foundations/records';
import type { AllocationsById } from '../reasons/AllocationsById';
import type { AbsencePrearrangeState } from './AbsencePrearrangeState';
import type { AbsenceVacancyDetailInfo } from './AbsenceVacancyDetailInfo';
import { getPrearrangedSubstituteIds } from './getPrearrangedSubstituteIds';
import { type AbsenceVacancyDetailRow, unifyAbsenceVacancyDetails } from './unifyAbsenceVacancyDetails';

type PrearrangementsByDate = AbsencePrearrangeState['assignments'];

/**
 * Eight o'clock is 480 minutes and is sent as 28,800.
 */
const toSeconds = ({ minutesFromMidnight }: MinutesFromMidnight) => minutesFromMidnight * 60;

/** Percent become fractions of one. */
function toAllocationInputs(code: AllocationsById): AccountingCodeAllocationInput[] {
  if (code.type === 'none') return [];
  if (code.type === 'single') return [{ accountingCodeId: code.id, allocation: 1 }];
  // A share of 7 percent is sent as 0.07. A row not yet filled in passes as an empty id with a
  // share of 0.
  return code.allocations.map(({ id = '', allocation = 0 }) => ({
    accountingCodeId: id,
    allocation: (allocation * 100) / 10_000,
  }));
}

/**
 * The id is that of the saved shift the row is tied to, and is undefined for a new one. Without
 * the right to edit accounting codes the allocations are undefined, which differs from the empty
 * list that stands for no code.
 */
export const combineVacancyDetails = (
  { date, detail, form }: AbsenceVacancyDetailRow,
  prearrangedReplacementEmployeeId: string | undefined,
  canEditAccountingCodes: boolean,
): AbsenceVacancyDetailInput => ({
  id: form?.originalDetailId,
  date,
  startTime: toSeconds(detail.times.from),
  endTime: toSeconds(detail.times.to),
  locationId: detail.locationId,
  payCodeId: detail.payCodeId,
  accountingCodeAllocations: canEditAccountingCodes ? toAllocationInputs(detail.accountingCode) : undefined,
  userHasOverridenTimes: detail.times.status === 'dirty' || detail.timesPreviouslyOverriden,
  positionSchedulePeriodId: detail.positionSchedulePeriodId,
  prearrangedReplacementEmployeeId,
  needsReplacement: detail.needsReplacement,
});

/** The shifts as the server is sent them, in their order, each with the substitute that was chosen for it. */
export function toVacancyDetailInputs(
  rows: readonly AbsenceVacancyDetailRow[],
  prearrangements: PrearrangementsByDate | undefined,
  canEditAccountingCodes: boolean,
): AbsenceVacancyDetailInput[] {
  // Keyed by the row object itself, so that grouping by day doesn't disturb the order in which the
  // rows are returned.
  const substituteIds = new Map<AbsenceVacancyDetailRow, string | undefined>();
  if (prearrangements) {
    for (const [date, ofDay] of recordEntries(groupByKeyType(rows, (row) => row.date))) {
      const shifts = ofDay.map(({ id, detail }) => ({ id, times: detail.times }));
      // The answer is read by index, so the shifts must stay in the order of ofDay.
      const chosen = getPrearrangedSubstituteIds(shifts, prearrangements[date]);
      for (const [index, row] of ofDay.entries()) substituteIds.set(row, chosen[index]);
    }
  }
  return rows.map((row) => combineVacancyDetails(row, substituteIds.get(row), canEditAccountingCodes));
}

/** The shifts of which a projection must take account. Without any the server makes them from the days. */
export function toProjectionVacancyDetailInputs(
  detailInfo: AbsenceVacancyDetailInfo | undefined,
  vacancies: AbsenceVacancyDataArg | undefined,
  prearrangements: PrearrangementsByDate | undefined,
  canEditAccountingCodes: boolean,
  defaultPayCodeId?: string,
): AbsenceVacancyDetailInput[] {
  if (!detailInfo || !vacancies) return [];
  const rows = unifyAbsenceVacancyDetails(detailInfo, vacancies, defaultPayCodeId);
  // One such shift is enough for all rows to be sent, the untouched ones included.
  const isByHand = rows.some(({ detail }) => detail.times.status === 'dirty' || detail.timesPreviouslyOverriden);
  return isByHand ? toVacancyDetailInputs(rows, prearrangements, canEditAccountingCodes) : [];
}
