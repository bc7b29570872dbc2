/*
 * Tells whether two records hold the same answer for the same positions, whatever the order of
 * chosen periods.
 */
import { recordsAreEqual } from '../foundations/records';
import type { AbsenceNeedsReplacementPositionEntry, AbsenceNeedsReplacementRecord } from './AbsenceNeedsReplacement';

type Entry = AbsenceNeedsReplacementPositionEntry;

function entriesAreEqual(a: Entry, b: Entry) {
  // Unless both are choices by period, their kind is all there is to compare.
  if (a.type !== 'periodByPeriod' || b.type !== 'periodByPeriod') return a.type === b.type;
  // Sets make a repeated id count once.
  const [first, second] = [new Set(a.periodIds), new Set(b.periodIds)];
  return first.size === second.size && a.periodIds.every((id) => second.has(id));
}

/** In whatever order the periods were chosen. */
export const needsReplacementAreEqual = (a: AbsenceNeedsReplacementRecord, b: AbsenceNeedsReplacementRecord): boolean =>
  recordsAreEqual(a, b, entriesAreEqual);
