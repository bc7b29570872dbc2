import type { AbsenceNeedsReplacementDetailInput, AbsenceVacancyInput } from '#/core/api/schema.generated';
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import type { AbsenceVacancyForm } from './AbsenceVacancyForm';
import { getVacancyValues } from './getVacancyValues';
import { toProjectionVacancyDetailInputs } from './toVacancyDetailInputs';
import { unifyAbsenceVacancyDetails } from './unifyAbsenceVacancyDetails';

/** The vacancy of one position as a projection is asked for it. */
export function toProjectionVacancyInput(
  form: AbsenceVacancyForm | undefined,
  positionId: string,
  needsReplacementDetails: AbsenceNeedsReplacementDetailInput[],
  vacancies: AbsenceVacancyDataArg | undefined,
  canEditAccountingCodes: boolean,
  defaultPayCodeId?: string,
): AbsenceVacancyInput {
  const { holdForManualFill, allowSubToAcceptPart } = getVacancyValues(form, vacancies);
  // Given shifts are taken as they are: a new day would get no substitute, and others would keep theirs for hours that
  // they no longer have, also where they were split long ago. The form keeps what was set by hand.
  const rows = unifyAbsenceVacancyDetails(form?.detailInfo, vacancies, defaultPayCodeId);
  const byHand = new Set(rows.flatMap(({ date, detail }) => (detail.times.status === 'dirty' ? date : [])));
  const isAllByHand = needsReplacementDetails.every((need) => !need.needsReplacement || byHand.has(need.date));
  return {
    positionId,
    needsReplacementDetails,
    holdForManualFill,
    allowSubToAcceptPart,
    details: isAllByHand
      ? toProjectionVacancyDetailInputs(
          form?.detailInfo,
          vacancies,
          form?.prearrange?.assignments,
          canEditAccountingCodes,
          defaultPayCodeId,
        )
      : [],
  };
}
