import type { ApolloClient } from '@apollo/client';
import { subMinutes } from 'date-fns';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { GetVacanciesOfDayDocument, GetVacancyByIdDocument } from '../operations.generated';
import { wasSaved } from './wasSaved';

/** The phone's clock and the server's may differ. */
const CLOCKS_DIFFER_BY_MINUTES = 5;

/** The id of the vacancy that was made of what was sent: there may be older ones of the very same content. */
export async function findCreatedVacancy(client: ApolloClient, sent: VacancyCreateInput, sentAt: string) {
  const { data } = await client.query({
    query: GetVacanciesOfDayDocument,
    variables: {
      orgId: sent.orgId,
      date: sent.details?.[0]?.date ?? '',
      locationIds: sent.locationId ? [sent.locationId] : [],
    },
    fetchPolicy: 'no-cache',
  });
  const earliest = subMinutes(readDate(sentAt), CLOCKS_DIFFER_BY_MINUTES);
  for (const line of data?.absence?.summaryReportByDate?.details ?? []) {
    if (!line?.isVacancy || !line.vacancyId || line.position?.positionName !== sent.title) continue;
    const variables = { id: line.vacancyId };
    const answer = await client.query({ query: GetVacancyByIdDocument, variables, fetchPolicy: 'no-cache' });
    const found = answer.data?.vacancy?.byId;
    if (found?.createdLocal && readDate(found.createdLocal) >= earliest && wasSaved(found, sent)) return found.id;
  }
  return undefined;
}
