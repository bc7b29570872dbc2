/*
 * Settles each vacancy-wide setting by precedence: the form's own value first, then the
 * projection's, then the saved vacancy's.
 */
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import type { AbsenceVacancyForm } from './AbsenceVacancyForm';

/** What is in force for a vacancy as a whole. What nobody has said yet is missing. */
export function getVacancyValues(form: AbsenceVacancyForm | undefined, vacancies: AbsenceVacancyDataArg | undefined) {
  // Either key may be absent from the argument, so `in` tests for it before it is read.
  const original = vacancies && 'original' in vacancies ? vacancies.original : undefined;
  const projected = vacancies && 'projected' in vacancies ? vacancies.projected : undefined;
  // `??` passes over null and undefined alone, so a false in the form still beats a true that was
  // saved.
  return {
    holdForManualFill:
      form?.holdForManualFill ?? projected?.holdForManualFill ?? original?.holdForManualFill ?? undefined,
    allowSubToAcceptPart:
      form?.allowSubToAcceptPart ?? projected?.allowSubToAcceptPart ?? original?.allowSubToAcceptPart ?? undefined,
    notesToReplacement:
      form?.notesToSubstitute ?? projected?.notesToReplacement ?? original?.notesToReplacement ?? undefined,
  };
}
