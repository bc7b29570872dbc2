import { useApolloClient } from '@apollo/client/react';
import { skipToken } from '#/core/api/queryLayer';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { useGetVacanciesOfDayQuery } from '../operations.generated';
import type { VacancyForm } from '../record/VacancyForm';
import { askForDay, listNamesakes, pickNamesakes } from './findCreatedVacancy';

/**
 * Lists what a new vacancy must not be taken for, should its answer get lost. The day's report is read while the form is
 * being filled in, so that nobody waits for it.
 */
export function useNamesakes(orgId: string | undefined, { id, DATES, LOCATION }: VacancyForm) {
  const client = useApolloClient();
  const [date] = Object.keys(DATES ?? {});
  const report = useGetVacanciesOfDayQuery({
    variables: !id && orgId && date && LOCATION ? askForDay(orgId, date, LOCATION.id) : skipToken,
    fetchPolicy: 'network-only',
  });
  return async (vacancy: VacancyCreateInput) =>
    report.isDone ? pickNamesakes(report.data, vacancy) : listNamesakes(client, vacancy);
}
