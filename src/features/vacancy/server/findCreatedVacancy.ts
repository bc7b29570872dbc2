import type { ApolloClient } from '@apollo/client';
import { subMinutes } from 'date-fns';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { GetVacanciesOfDayDocument, GetVacancyByIdDocument } from '../operations.generated';
import type { SavedVacancy } from '../record/getVacancyInitialData';
import { wasSaved } from './wasSaved';

/** The phone's clock and the server's may differ. */
const CLOCKS_DIFFER_BY_MINUTES = 5;

/** The vacancy that was made of what was sent, from `at` on: there may be older ones of the very same content. */
export async function findCreatedVacancy(client: ApolloClient, vacancy: VacancyCreateInput, at: string) {
  const { data } = await client.query({
    query: GetVacanciesOfDayDocument,
    variables: {
      orgId: vacancy.orgId,
      date: vacancy.details?.[0]?.date ?? '',
      locationIds: vacancy.locationId ? [vacancy.locationId] : [],
    },
    fetchPolicy: 'no-cache',
  });
  const earliest = subMinutes(readDate(at), CLOCKS_DIFFER_BY_MINUTES);
  for (const line of data?.absence?.summaryReportByDate?.details ?? []) {
    if (!line?.isVacancy || !line.vacancyId) continue;
    if (line.position?.positionName?.trim() !== vacancy.title?.trim()) continue;
    const variables = { id: line.vacancyId };
    const answer = await client.query({ query: GetVacancyByIdDocument, variables, fetchPolicy: 'no-cache' });
    const found = answer.data?.vacancy?.byId;
    if (found && createdAt(found) >= earliest.getTime() && wasSaved(found, vacancy)) return found;
  }
  return undefined;
}

/** The server says it by the school's clock. The vacancy's days tell how far the phone's is from that one. */
export function createdAt({ createdLocal, details }: Pick<SavedVacancy, 'createdLocal' | 'details'>) {
  if (!createdLocal) return 0;
  const day = details?.[0];
  const zones = day?.startTimeUtc ? readDate(day.startTimeUtc).getTime() - readDate(day.startTimeLocal).getTime() : 0;
  return readDate(createdLocal).getTime() + zones;
}
