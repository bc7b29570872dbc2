import type { AbsenceNeedsReplacementDetail } from '../../operations.generated';
import type { DateStr } from '../foundations/dateStr';
import { recordFromEntries } from '../foundations/records';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';

/** What the server says of each position's substitute on one day. */
export type ReplacementRecord = Readonly<Record<string, AbsenceNeedsReplacementDetail | undefined>>;

/** The newest that the server said of a day, or nothing when it doesn't know the day. */
export function getReplacementRecord(
  positionIds: readonly string[],
  projectedAbsence: Pick<ProjectedAbsence, 'details' | 'vacancies'> | undefined,
  originalAbsence: Pick<ParsedAbsence, 'details' | 'vacancies'> | undefined,
  date: DateStr,
): ReplacementRecord | undefined {
  if (!(projectedAbsence ?? originalAbsence)?.details[date]) return undefined;
  const detailOf = (positionId: string) =>
    projectedAbsence
      ? projectedAbsence.vacancies[positionId]?.extraVacancyInfo?.needsReplacementDetails[date]
      : originalAbsence?.vacancies[positionId]?.extraVacancyInfo?.needsReplacementDetails.find(
          (detail) => detail.date === date,
        );
  return recordFromEntries(positionIds.map((id) => [id, detailOf(id)]));
}
