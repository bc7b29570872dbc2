/*
 * Checks each position's entry and passes the valid ones on together with their position id. An
 * entry that still needs specification fails as missing, and one by periods fails when it lists
 * none; the errors are created without the position id.
 */
import { AbsenceNeedsReplacementError } from '../days/AbsenceDayErrors';
import { Result } from '../foundations/Result';
import { recordEntries } from '../foundations/records';
import type { AbsenceNeedsReplacementPositionEntry, AbsenceNeedsReplacementRecord } from './AbsenceNeedsReplacement';

type PositionEntry = [positionId: string, entry: AbsenceNeedsReplacementPositionEntry];

/** Every position's entry, or all that still has to be answered. */
export const absenceV2ValidateNeedsReplacement = (
  record: AbsenceNeedsReplacementRecord,
): Result<PositionEntry[], AbsenceNeedsReplacementError[]> =>
  Result.bitraverse(recordEntries(record), (positionEntry): Result<PositionEntry, AbsenceNeedsReplacementError> => {
    const [, entry] = positionEntry;
    if (entry.type === 'needsSpecification') return Result.failure(AbsenceNeedsReplacementError.missingEntry());
    // An empty list isn't read as "no substitute": that answer has a type of its own and passes.
    return entry.type === 'periodByPeriod' && entry.periodIds.length === 0
      ? Result.failure(AbsenceNeedsReplacementError.emptyPeriods())
      : Result.success(positionEntry);
  });
