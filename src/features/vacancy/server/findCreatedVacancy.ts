import type { ApolloClient } from '@apollo/client';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { GetVacanciesOfDayDocument, GetVacancyByIdDocument } from '../operations.generated';
import { wasSaved } from './wasSaved';

/** The vacancies of the same title on the first day: a school may want several that are alike in everything. */
export async function listNamesakes(client: ApolloClient, vacancy: VacancyCreateInput) {
  const { data } = await client.query({
    query: GetVacanciesOfDayDocument,
    variables: {
      orgId: vacancy.orgId,
      date: vacancy.details?.[0]?.date ?? '',
      locationIds: vacancy.locationId ? [vacancy.locationId] : [],
    },
    fetchPolicy: 'no-cache',
  });
  return (data?.absence?.summaryReportByDate?.details ?? []).flatMap((line) =>
    line?.isVacancy && line.vacancyId && line.position?.positionName?.trim() === vacancy.title?.trim()
      ? line.vacancyId
      : [],
  );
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
