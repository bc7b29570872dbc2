/*
 * Builds one create input out of checked days, used twice: each day gives its own detail, and the
 * same days regrouped by position give the vacancies. A position without a vacancy of its own
 * still gets an entry here, with `vacancyData` undefined, whereas the grouping for mutations drops
 * it.
 */
import type { AbsenceCreateInput } from '#/core/api/schema.generated';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import { toNeedsReplacementDetailInput } from '../substitutes/toNeedsReplacementDetailInput';
import { toProjectionVacancyInput } from '../substitutes/toProjectionVacancyInput';
import type { AbsenceForm } from './AbsenceForm';
import { groupDayInfoForProjection } from './groupDayInfo';

/** The absence of which the server is asked what would become of it. */
export function mapForProjection(
  form: AbsenceForm,
  context: AbsenceFormContext,
  days: readonly AbsenceValidatedDay[],
): AbsenceCreateInput {
  const { employee, canEditAccountingCodes } = context;
  // Without days both lists are empty, since the vacancies come from the days and not from
  // `form.vacancies`.
  return {
    ignoreWarnings: true,
    orgId: employee.orgId,
    employeeId: employee.id,
    payWithPayPeriodIdOverride: false,
    details: days.map((day) => day.absenceDetail),
    vacancies: groupDayInfoForProjection(form, context, days).map((group) =>
      toProjectionVacancyInput(
        group.form,
        group.positionId,
        group.items.map(toNeedsReplacementDetailInput),
        group.vacancyData,
        canEditAccountingCodes,
        group.defaultPayCodeId,
      ),
    ),
  };
}
