import type { AbsenceCreateInput } from '#/core/api/schema.generated';
import { rememberLast } from '#/core/utils/remember';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import { toProjectionVacancyInput } from '../substitutes/toProjectionVacancyInput';
import type { AbsenceForm } from './AbsenceForm';
import { groupDayInfoForProjection } from './groupDayInfo';

/** The absence of which the server is asked what would become of it. */
export const mapForProjection = (
  { vacancies, projectedAbsence }: AbsenceForm,
  context: AbsenceFormContext,
  days: readonly AbsenceValidatedDay[],
) => makeInput(context, days, vacancies, projectedAbsence);

const makeInput = rememberLast(
  (
    context: AbsenceFormContext,
    days: readonly AbsenceValidatedDay[],
    vacancies: AbsenceForm['vacancies'],
    projectedAbsence: AbsenceForm['projectedAbsence'],
  ): AbsenceCreateInput => ({
    ignoreWarnings: true,
    orgId: context.employee.orgId,
    employeeId: context.employee.id,
    payWithPayPeriodIdOverride: false,
    details: days.map((day) => day.absenceDetail),
    vacancies: groupDayInfoForProjection({ vacancies, projectedAbsence }, context, days).map((group) =>
      toProjectionVacancyInput(
        group.form,
        group.positionId,
        group.needsReplacementDetails,
        group.vacancyData,
        context.canEditAccountingCodes,
        group.defaultPayCodeId,
      ),
    ),
  }),
);
