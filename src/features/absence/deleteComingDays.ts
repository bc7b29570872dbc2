import type { ApolloClient } from '@apollo/client';
import { keepSettledDays, parseAbsence } from './machine';
import { GetAbsenceDocument, UpdateAbsenceDocument } from './operations.generated';

/** Deletes a saved absence's days from today on. Those that are settled stay as they are. */
export async function deleteComingDays(client: ApolloClient, id: string) {
  const { data } = await client.query({ query: GetAbsenceDocument, variables: { id }, fetchPolicy: 'network-only' });
  const saved = data?.absence?.byId;
  if (!saved) throw new Error('There is no such absence');
  return client.mutate({
    mutation: UpdateAbsenceDocument,
    variables: { absence: keepSettledDays(parseAbsence(saved)) },
  });
}
