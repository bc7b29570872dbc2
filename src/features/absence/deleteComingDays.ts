import type { ApolloClient } from '@apollo/client';
import { keepSettledDays, parseAbsence } from './machine';
import { type AbsenceReturn, GetAbsenceDocument, UpdateAbsenceDocument } from './operations.generated';

/** The absence as it is now, if it is. */
export async function readAbsence(client: ApolloClient, id: string) {
  const { data } = await client.query({ query: GetAbsenceDocument, variables: { id }, fetchPolicy: 'network-only' });
  if (!data?.absence) throw new Error('The answer has no absence');
  return data.absence.byId;
}

/** Deletes a saved absence's days from today on. Those that are settled stay as they are. */
export async function deleteComingDays(client: ApolloClient, saved: AbsenceReturn | null) {
  if (!saved) throw new Error('There is no such absence');
  const absence = keepSettledDays(parseAbsence(saved));
  return client.mutate({ mutation: UpdateAbsenceDocument, variables: { absence } });
}
