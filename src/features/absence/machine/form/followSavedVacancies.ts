import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import { recordMapValues } from '../foundations/records';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { AbsenceVacancyDetailForm, AbsenceVacancyDetailInfo } from '../substitutes/AbsenceVacancyDetailInfo';
import { toDetailForm } from '../substitutes/absenceVacancyDetailReducer';
import { fromServerDetailId } from '../substitutes/unifyAbsenceVacancyDetails';
import type { AbsenceForm } from './AbsenceForm';
import { AbsenceVacancyDataArg } from './AbsenceVacancyDataArg';
import { getPositionDefaultPayCodeId } from './getPositionDefaultPayCodeId';

/** Saved anew by somebody else, vacancies and their shifts keep what was changed here, and have the rest from there. */
export function followSavedVacancies(
  form: AbsenceForm,
  { originalAbsence: before }: AbsenceFormContext,
  { originalAbsence: now, employee }: AbsenceFormContext,
): AbsenceForm {
  if (!before || !now || before === now) return form;
  const { projectedAbsence } = form;
  return {
    ...form,
    vacancies: recordMapValues(form.vacancies, (entry, positionId) => {
      const [last, saved] = [before.vacancies[positionId], now.vacancies[positionId]];
      if (!entry?.detailInfo || !last || !saved) return entry;
      const defaultPayCodeId = getPositionDefaultPayCodeId(employee, positionId);
      return { ...entry, detailInfo: followSavedShifts(entry.detailInfo, last, saved, defaultPayCodeId) };
    }),
    projectedAbsence: projectedAbsence && {
      ...projectedAbsence,
      // A projection repeats the switches that it was asked with.
      vacancies: recordMapValues(projectedAbsence.vacancies, (vacancy, positionId) => {
        const { holdForManualFill, allowSubToAcceptPart } = now.vacancies[positionId] ?? vacancy;
        return { ...vacancy, holdForManualFill, allowSubToAcceptPart };
      }),
    },
  };
}

function followSavedShifts(
  { fromServer, localOnly }: AbsenceVacancyDetailInfo,
  before: ParsedAbsenceVacancy,
  now: ParsedAbsenceVacancy,
  defaultPayCodeId: string | undefined,
): AbsenceVacancyDetailInfo {
  const read = (original: ParsedAbsenceVacancy, id: string) => {
    const row = fromServerDetailId(id, undefined, AbsenceVacancyDataArg.cleanEdit({ original }), defaultPayCodeId);
    return row && toDetailForm(row.detail);
  };
  const follow = (form: AbsenceVacancyDetailForm, id: string | undefined): AbsenceVacancyDetailForm => {
    const [last, saved] = id === undefined ? [] : [read(before, id), read(now, id)];
    if (!last || !saved) return form;
    const choose = <Part extends keyof AbsenceVacancyDetailForm>(part: Part) =>
      isDeepEqual(form[part], last[part]) ? saved[part] : form[part];
    return {
      times: choose('times'),
      locationId: choose('locationId'),
      accountingCode: choose('accountingCode'),
      payCodeId: choose('payCodeId'),
      needsReplacement: choose('needsReplacement'),
    };
  };
  return {
    fromServer: recordMapValues(fromServer, (entry, id) =>
      entry.type === 'dirty' ? { ...entry, form: follow(entry.form, entry.originalDetailId ?? id) } : entry,
    ),
    localOnly: recordMapValues(localOnly, (shift) => ({ ...shift, form: follow(shift.form, shift.originalDetailId) })),
  };
}
