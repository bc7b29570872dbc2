/*
 * Compares the form's plain values with the saved ones, filling gaps in the saved vacancy with
 * defaults first, and counts prearrangements and shift edits as changes by their mere presence.
 */
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { AbsenceVacancyForm } from './AbsenceVacancyForm';

interface SavedVacancy {
  defaultAllowSubToAcceptPart: boolean;
  vacancy: Pick<ParsedAbsenceVacancy, 'holdForManualFill' | 'allowSubToAcceptPart' | 'notesToReplacement'>;
}

/** Whether the form changes a saved vacancy. Its files don't count: they are already with the server. */
export function absenceVacancyIsDirty(
  form: AbsenceVacancyForm,
  { defaultAllowSubToAcceptPart, vacancy }: SavedVacancy,
): boolean {
  const { holdForManualFill, allowSubToAcceptPart, notesToSubstitute, prearrange, detailInfo } = form;
  // Undefined means the field was never touched. A value switched on and off again ends as false
  // against a saved false, which is no difference.
  const differs = <Value>(edited: Value | undefined, saved: Value) => edited !== undefined && edited !== saved;
  return (
    differs(holdForManualFill, vacancy.holdForManualFill ?? false) ||
    differs(allowSubToAcceptPart, vacancy.allowSubToAcceptPart ?? defaultAllowSubToAcceptPart) ||
    differs(notesToSubstitute, vacancy.notesToReplacement ?? '') ||
    prearrange !== undefined ||
    detailInfo !== undefined
  );
}
