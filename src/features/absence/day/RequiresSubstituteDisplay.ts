/*
 * Boils a day's replacement entries down to one of three display variants. A day with exactly one
 * entry is judged together with that position's setting. For none or several, the types of the
 * entries alone are summed up in one text.
 */
import { NeedsReplacement } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { t } from '#/core/text';
import type { AbsenceNeedsReplacementPositionEntry } from '../machine';

/** How a day tells whether a substitute is needed. */
export const RequiresSubstituteDisplay = variant({
  /** The position's settings say so, and the person can't change it. */
  hardwired: fields<{ needsReplacement: boolean }>(),
  editable: fields<{ hasError: boolean; value: string }>(),
  /** The person has still to answer, for the day's only position. */
  showDialog: fields<{ positionId: string }>(),
});
export type RequiresSubstituteDisplay = VariantOf<typeof RequiresSubstituteDisplay>;

interface Day {
  entries: Readonly<Record<string, AbsenceNeedsReplacementPositionEntry>>;
  positions: Readonly<Record<string, { needsReplacement: NeedsReplacement | null } | undefined>>;
  canChange: boolean;
  hasError: boolean;
}

export function getRequiresSubstitute({ entries, positions, canChange, hasError }: Day): RequiresSubstituteDisplay {
  const editable = (value: string) => RequiresSubstituteDisplay.editable({ hasError, value });
  const [first, ...others] = Object.entries(entries);
  if (first && others.length === 0) {
    const [positionId, entry] = first;
    const setting = positions[positionId]?.needsReplacement;
    // Without the right to change it, only the setting Sometimes leaves the choice open. An
    // unknown position or a null setting isn't Sometimes either, so it ends as hardwired with
    // false.
    if (setting !== NeedsReplacement.Sometimes && !canChange) {
      return RequiresSubstituteDisplay.hardwired({ needsReplacement: setting === NeedsReplacement.Yes });
    }
    if (entry.type === 'needsSpecification') return RequiresSubstituteDisplay.showDialog({ positionId });
    if (entry.type === 'periodByPeriod') return editable(t('Varies by period'));
  }

  const types = Object.values(entries).map(({ type }) => type);
  const areAll = (type: AbsenceNeedsReplacementPositionEntry['type']) => types.every((one) => one === type);
  // every() is true for an empty list, so a day without entries reads 'Select...' too. The order
  // of the checks matters: two open entries stop here, while one answered and one open go on to
  // 'Needs specification'.
  if (areAll('needsSpecification')) return editable(t('Select...'));
  if (types.includes('needsSpecification')) return editable(t('Needs specification'));
  if (areAll('entireAbsence')) return editable(t('Yes'));
  return editable(areAll('no') ? t('No') : t('Varies by position'));
}
