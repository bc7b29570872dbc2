/*
 * Compares two choices of reasons or codes by kind first and then by content. Rows must agree in
 * order too, and a single choice never equals a list that holds just it.
 */
import { roundToHundredths } from '#/core/utils/roundToHundredths';
import { arraysAreEqual } from '../foundations/lists';
import type { Allocation, AllocationsById } from './AllocationsById';

/** Amounts are typed with two decimals, while the server's may have more. */
const areSameAmounts = (a: number | undefined, b: number | undefined) =>
  a === undefined || b === undefined ? a === b : roundToHundredths(a) === roundToHundredths(b);

const areSameEntries = (a: Allocation, b: Allocation) => a.id === b.id && areSameAmounts(a.allocation, b.allocation);

export function allocationsAreEqual(a: AllocationsById, b: AllocationsById): boolean {
  if (a.type === 'single') return b.type === 'single' && a.id === b.id;
  if (a.type === 'multiple') {
    return b.type === 'multiple' && arraysAreEqual(a.allocations, b.allocations, areSameEntries);
  }
  // Here the first choice can only be none.
  return b.type === 'none';
}
