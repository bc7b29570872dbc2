import type { ApolloClient } from '@apollo/client';
import { GetVacancyByIdDocument } from '../operations.generated';

type FetchPolicy = 'cache-first' | 'network-only' | 'no-cache';

/** A saved vacancy, or null when it is gone. It rejects where nobody can say. */
export async function readVacancy(client: ApolloClient, id: string, fetchPolicy: FetchPolicy) {
  const { data } = await client.query({ query: GetVacancyByIdDocument, variables: { id }, fetchPolicy });
  if (!data?.vacancy) throw new Error('The answer has no vacancy');
  return data.vacancy.byId;
}

/** A saved vacancy's days, and who has them. It rejects where nobody can say. */
export async function readDays(client: ApolloClient, id: string, fetchPolicy: FetchPolicy) {
  const details = (await readVacancy(client, id, fetchPolicy))?.details?.filter((day) => day !== null) ?? [];
  if (details.length === 0) throw new Error('The vacancy has no days');
  return details;
}
