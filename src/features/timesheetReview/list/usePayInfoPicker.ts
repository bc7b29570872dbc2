import { useMemo } from 'react';
import { useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { type LabelledPayPeriod, useGetPayPeriods } from '#/core/organisation/useGetPayPeriods';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { TimesheetV2ListActions } from './adminTimesheetsV2List';
import { labelSchoolYear } from './schoolYearTexts';

type Id = string | null | undefined;

/** The pay periods of a school year that have begun, the newest first. */
export function useBegunPayPeriods(orgId: Id, schoolYearId: Id) {
  const today = useToday();
  const { periods: soon, ...query } = useGetPayPeriods(orgId, schoolYearId);
  // Nobody has worked in the one that begins tomorrow.
  const periods = useMemo(() => soon.filter(({ startDate }) => startDate.slice(0, 10) <= today), [soon, today]);
  return { ...query, periods };
}

/** Each pay cycle once, under the name that its newest period has. */
const listCycles = (periods: readonly LabelledPayPeriod[]) =>
  periods
    .filter(
      ({ payCycleId }, index) => payCycleId && periods.findIndex((one) => one.payCycleId === payCycleId) === index,
    )
    .flatMap(({ payCycleId, payCycleName }) =>
      payCycleId && payCycleName ? [{ value: payCycleId, label: payCycleName }] : [],
    );

/**
 * The school year, pay cycle and pay period of a list, with what an `OptionRow` has to know of the choice. A cycle brings
 * its newest period along, and a period its cycle.
 */
export function usePayInfoPicker(orgId: Id, schoolYearId: Id, payCycleId: Id, payPeriodId: Id) {
  const dispatch = useAppDispatch();
  const { allSchoolYears, loading: allSchoolYearsLoading, query: yearsQuery } = useAllSchoolYears(orgId);
  const { periods, loading: periodsLoading, query: periodsQuery } = useBegunPayPeriods(orgId, schoolYearId);
  const choose = (period: LabelledPayPeriod | undefined) => {
    if (!period?.payCycleId) return;
    dispatch(TimesheetV2ListActions.updatePayInfo({ payCycleId: period.payCycleId, payPeriodId: period.id }));
  };

  const noneLabel = t('Select one');
  const payPeriod = periods.find(({ id }) => id === payPeriodId);
  return {
    allSchoolYears,
    allSchoolYearsLoading,
    selectedSchoolYear: allSchoolYears.find(({ id }) => id === schoolYearId),
    periods,
    periodsLoading,
    payPeriod,
    payCycleLabel: periods.find((period) => period.payCycleId === payCycleId)?.payCycleName ?? noneLabel,
    payPeriodLabel: payPeriod?.label ?? noneLabel,
    yearsQuery,
    periodsQuery,
    choices: {
      schoolYear: {
        value: schoolYearId ?? undefined,
        options: allSchoolYears.map((year) => ({ value: year.id, label: labelSchoolYear(year) })),
        onChange: (id: string) => void dispatch(TimesheetV2ListActions.updateSchoolYearId(id)),
      },
      payCycle: {
        value: payCycleId ?? undefined,
        noneLabel,
        options: listCycles(periods),
        onChange: (id: string) => choose(periods.find((period) => period.payCycleId === id)),
      },
      payPeriod: {
        value: payPeriodId ?? undefined,
        noneLabel,
        options: periods
          .filter((period) => !payCycleId || period.payCycleId === payCycleId)
          .map(({ id, label }) => ({ value: id, label })),
        onChange: (id: string) => choose(periods.find((period) => period.id === id)),
      },
    },
  };
}
