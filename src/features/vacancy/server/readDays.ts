import type { ApolloClient } from '@apollo/client';
import { GetVacancyByIdDocument } from '../operations.generated';

/** A saved vacancy's days, and who has them. It rejects where nobody can say. */
export async function readDays(client: ApolloClient, id: string, fetchPolicy: 'cache-first' | 'network-only') {
  const { data } = await client.query({ query: GetVacancyByIdDocument, variables: { id }, fetchPolicy });
  const details = data?.vacancy?.byId?.details?.filter((day) => day !== null) ?? [];
  if (details.length === 0) throw new Error('The vacancy has no days');
  return details;
}
