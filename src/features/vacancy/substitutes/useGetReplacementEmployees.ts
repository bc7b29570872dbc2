import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { VacancyAvailability, type VacancyCreateInput, VacancyQualification } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { groupByLetter } from '#/ui/lists/groupByLetter';
import {
  type GetVacancyReplacementEmployeesQuery,
  useGetVacancyReplacementEmployeesQuery,
} from '../operations.generated';
import { dayPartToSeconds } from '../record/times';
import type { VacancyForm } from '../record/VacancyForm';
import { composeAccountingCodeAllocations } from '../server/vacancyInputs';
import { ASSIGN_SUBSTITUTE_FILTERS, type AssignSubFilters } from './assignSub';

const { AVAILABLE, QUALIFIED, FAVOURITES } = ASSIGN_SUBSTITUTE_FILTERS;
const { Yes, MinorConflict, No } = VacancyAvailability;
const { Fully, Minimally, NotQualified } = VacancyQualification;

const available = { [Yes]: [Yes], [MinorConflict]: [Yes, MinorConflict], [No]: [No] };
const qualified = {
  [Fully]: [Fully],
  [Minimally]: [Fully, Minimally],
  [NotQualified]: [Fully, Minimally, NotQualified],
};

type Answer = NonNullable<
  NonNullable<GetVacancyReplacementEmployeesQuery['vacancy']>['replacementEmployeesForVacancy']
>;
/** Somebody who could take the vacancy. */
export type Candidate = NonNullable<NonNullable<Answer['results']>[number]>;

type Props = {
  orgId: string | undefined;
  /** The saved vacancy for which somebody is sought. */
  vacancyId: string | undefined;
  /** Its days that somebody is sought for, when it isn't all of them. */
  vacancyDetailIds: string[] | undefined;
  /** A new one, which the server only knows from this. */
  vacancy: VacancyForm;
  filters: AssignSubFilters;
  search: string;
  limit: number;
};

/** Who could take a vacancy, in the server's order. Those who are there stay while more are fetched. */
export function useGetReplacementEmployees({ orgId, vacancyId, vacancy, filters, search, limit, ...sought }: Props) {
  const isAsked = orgId && (vacancyId || vacancy.DATES);
  const query = useGetVacancyReplacementEmployeesQuery({
    variables: isAsked
      ? {
          orgId,
          ...(vacancyId ? { vacancyId, ...sought } : { vacancy: describe(vacancy, orgId) }),
          name: search,
          available: available[filters[AVAILABLE].id],
          qualified: qualified[filters[QUALIFIED].id],
          favoritesOnly: filters[FAVOURITES],
          limit,
          offset: 0,
        }
      : skipToken,
    fetchPolicy: 'network-only',
    keepRows: true,
  });
  const answer = query.data?.vacancy?.replacementEmployeesForVacancy;
  const employees = useRows(answer?.results);
  return {
    query,
    employees,
    sections: useMemo(() => groupByLetter(employees), [employees]),
    hasMoreData: answer?.hasMoreData ?? false,
  };
}

/** What decides who can take a new vacancy: where, when and what. */
const describe = (vacancy: VacancyForm, orgId: string): VacancyCreateInput => ({
  orgId,
  workDayScheduleId: vacancy.BELL_SCHEDULE?.id,
  locationId: vacancy.LOCATION?.id,
  positionTypeId: vacancy.POSITION_TYPE?.id,
  contractId: vacancy.CONTRACT?.id,
  title: vacancy.VACANCY_TITLE,
  details: Object.keys(vacancy.DATES ?? {}).map((date) => ({
    date,
    accountingCodeAllocations: composeAccountingCodeAllocations(true, vacancy, date)
      .slice(0, 1)
      .map((code) => ({ ...code, allocation: 1 })),
    payCodeId: vacancy.PAY_CODE?.id,
    ...dayPartToSeconds(vacancy, date),
  })),
});
