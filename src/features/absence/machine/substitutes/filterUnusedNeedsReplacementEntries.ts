import { recordEntries, recordFromEntries } from '../foundations/records';
import type { AbsenceNeedsReplacementRecord } from './AbsenceNeedsReplacement';

/** The entries of the positions from which the employee is still away. */
export const filterUnusedNeedsReplacementEntries = (
  record: AbsenceNeedsReplacementRecord | undefined,
  activePositionIds: readonly string[],
): AbsenceNeedsReplacementRecord | undefined =>
  record && recordFromEntries(recordEntries(record).filter(([positionId]) => activePositionIds.includes(positionId)));
