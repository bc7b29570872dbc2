import { rememberLast } from '#/core/utils/remember';
import type { AbsenceDaysContext } from '../days/AbsenceDaysContext';
import { absenceDaysAreDirty } from '../days/absenceDaysAreDirty';
import type { ParsedAbsence } from '../loading/parseAbsence';
import { absenceVacancyIsDirty } from '../substitutes/absenceVacancyIsDirty';
import type { AbsenceForm } from './AbsenceForm';

const daysAreDirty = rememberLast(absenceDaysAreDirty);

/** Whether the dates or what is said of them differ from the saved absence. */
export const absenceDataForProjectionIsDirty = (
  { addedDates, wipedDates, absenceDays }: AbsenceForm,
  context: AbsenceDaysContext,
) => addedDates.length > 0 || wipedDates.length > 0 || daysAreDirty(absenceDays, context);

/** Whether something would be lost with the form. Files are not: they are already with the server. */
export const absenceFormIsDirty = (
  form: AbsenceForm,
  context: AbsenceDaysContext,
  originalVacancies: ParsedAbsence['vacancies'] | undefined,
  defaultAllowSubToAcceptPart: boolean,
) =>
  form.adminNotes !== undefined ||
  form.notesToApprover !== undefined ||
  absenceDataForProjectionIsDirty(form, context) ||
  Object.entries(form.vacancies).some(([positionId, entry]) => {
    const vacancy = originalVacancies?.[positionId];
    return entry && (!vacancy || absenceVacancyIsDirty(entry, { defaultAllowSubToAcceptPart, vacancy }));
  });
