import type { ApolloClient } from '@apollo/client';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import {
  GetVacanciesOfDayDocument,
  type GetVacanciesOfDayQuery,
  GetVacancyByIdDocument,
} from '../operations.generated';
import { wasSaved } from './wasSaved';

/** What the report of a vacancy's first day is asked with. */
export const askForDay = (orgId: string, date: string, locationId: string | null | undefined) => ({
  orgId,
  date,
  locationIds: locationId ? [locationId] : [],
});

/** The vacancies of the same title on the first day: a school may want several that are alike in everything. */
export const pickNamesakes = (report: GetVacanciesOfDayQuery | undefined, { title }: VacancyCreateInput) =>
  (report?.absence?.summaryReportByDate?.details ?? []).flatMap((line) =>
    line?.isVacancy && line.vacancyId && line.position?.positionName?.trim() === title?.trim() ? line.vacancyId : [],
  );

export async function listNamesakes(client: ApolloClient, vacancy: VacancyCreateInput) {
  const { data } = await client.query({
    query: GetVacanciesOfDayDocument,
    variables: askForDay(vacancy.orgId, vacancy.details?.[0]?.date ?? '', vacancy.locationId),
    fetchPolicy: 'no-cache',
  });
  return pickNamesakes(data, vacancy);
}

/** The vacancy that was made of what was sent, and isn't one of those `before`. */
export async function findCreatedVacancy(client: ApolloClient, vacancy: VacancyCreateInput, before: readonly string[]) {
  for (const id of await listNamesakes(client, vacancy)) {
    if (before.includes(id)) continue;
    const { data } = await client.query({
      query: GetVacancyByIdDocument,
      variables: { id },
      fetchPolicy: 'no-cache',
    });
    const found = data?.vacancy?.byId;
    if (found && wasSaved(found, vacancy)) return found;
  }
  return undefined;
}
