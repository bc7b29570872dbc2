import type { VacancyCreateInput, VacancyDetailInput, VacancyUpdateInput } from '#/core/api/schema.generated';
import { MULTIPLE_ACC_CODES_OPTION } from '../codes/allocations';
import { splitWork } from '../record/chosenFor';
import { dayPartToSeconds } from '../record/times';
import type { VacancyForm } from '../record/VacancyForm';
import { valuesOn } from '../record/valuesOn';

/** The codes of a day with their shares of 1. A row without a code or a share is still being filled in. */
export function composeAccountingCodeAllocations(
  isSameForAllDays: boolean | undefined,
  vacancy: VacancyForm,
  date: string,
) {
  const rows = valuesOn(vacancy, date, isSameForAllDays)?.ACCOUNTING_CODE ?? [];
  return rows.flatMap(({ id, allocation }) =>
    id && id !== MULTIPLE_ACC_CODES_OPTION.id && Number(allocation)
      ? { accountingCodeId: id, allocation: Number(allocation) / 100 }
      : [],
  );
}

export const toDetailInput = (
  vacancy: VacancyForm,
  isSameForAllDays: boolean | undefined,
  date: string,
): VacancyDetailInput => {
  const values = valuesOn(vacancy, date, isSameForAllDays);
  return {
    date,
    accountingCodeAllocations: composeAccountingCodeAllocations(isSameForAllDays, vacancy, date),
    payCodeId: values?.PAY_CODE?.id,
    dayPartId: values?.TIME?.id,
    vacancyReasonId: values?.REASON?.id,
    ...dayPartToSeconds(vacancy, date),
  };
};

const textsOf = ({ VACANCY_TITLE, NOTES }: VacancyForm) => ({
  title: VACANCY_TITLE,
  notesToReplacement: NOTES?.notesToReplacement || '',
  adminOnlyNotes: NOTES?.adminOnlyNotes || '',
});

export function getVacancyCreateInput(
  vacancy: VacancyForm,
  orgId: string,
  isSameForAllDays: boolean | undefined,
): VacancyCreateInput {
  const { POSITION_TYPE, SUBSTITUTE } = vacancy;
  const { theirs } = splitWork(vacancy);
  const toDay = (date: string): VacancyDetailInput => {
    const day = toDetailInput(vacancy, isSameForAllDays, date);
    if (theirs.includes(date)) return { ...day, prearrangedReplacementEmployeeId: SUBSTITUTE?.employeeId };
    // A pay code that came with the substitute is for their days.
    return day.payCodeId && day.payCodeId === SUBSTITUTE?.payCodeId
      ? { ...day, payCodeId: POSITION_TYPE?.payCode?.id }
      : day;
  };
  return {
    contractId: vacancy.CONTRACT?.id,
    ignoreWarnings: true,
    locationId: vacancy.LOCATION?.id,
    orgId,
    positionTypeId: POSITION_TYPE?.id,
    ...textsOf(vacancy),
    workDayScheduleId: vacancy.BELL_SCHEDULE?.id,
    details: vacancy.DATES && Object.keys(vacancy.DATES).map(toDay),
  };
}

/** Who takes the days of a saved vacancy is decided apart from it: it names no substitute. */
export const getVacancyUpdateInput = (vacancy: VacancyForm, id: string): VacancyUpdateInput => ({
  id,
  rowVersion: vacancy.rowVersion,
  ignoreWarnings: true,
  ...textsOf(vacancy),
  workDayScheduleId: vacancy.BELL_SCHEDULE?.id,
  details: Object.entries(vacancy.DATES ?? {}).flatMap(([date, day]) => [
    { id: day.id, ...toDetailInput(vacancy, vacancy.SAME_FOR_ALL_DAYS, date) },
    ...(day.otherShifts ?? []).map((shift) => ({
      id: shift.id,
      ...toDetailInput({ ...vacancy, SAME_FOR_ALL_DAYS: false, DATES: { [date]: shift } }, false, date),
    })),
  ]),
});
