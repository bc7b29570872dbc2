/*
 * Filters the given reasons by the chosen ids, so an id chosen in two rows yields its reason once
 * and an id that isn't among them yields nothing.
 */
import type { ParsedReason } from '../loading/parseEffectiveAbsenceReason';
import type { AllocationsById } from './AllocationsById';

/** The chosen ones of these reasons, in their order. */
export function getSelectedAbsenceReasons(reasons: readonly ParsedReason[], chosen: AllocationsById): ParsedReason[] {
  if (chosen.type === 'none') return [];
  const ids = chosen.type === 'single' ? [chosen.id] : chosen.allocations.map(({ id }) => id);
  return reasons.filter(({ id }) => ids.includes(id));
}
