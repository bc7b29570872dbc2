import type { ApolloClient, DocumentNode, ObservableQuery } from '@apollo/client';
import { getOperationAST } from 'graphql';
import { type QueryName, queryNames } from './queryNames.generated';

/** Each entry stands for the open queries of that operation, with the variables that they have. */
export type QueriesToRefetch = readonly (QueryName | DocumentNode)[];

/** The names behind the entries. One that no query has would otherwise show only as a list that stays old. */
export function namesOf(entries: QueriesToRefetch): QueryName[] {
  return entries.map((entry) => {
    const name = typeof entry === 'string' ? entry : (getOperationAST(entry)?.name?.value ?? '');
    if (__DEV__ && !queryNames.includes(name)) throw new Error(`refetchQueries: no query is named "${name}".`);
    return name as QueryName;
  });
}

/** What has just been read reaches its pages a moment later: a refetch that began before, and failed, would keep it away. */
export const untilPagesKnow = () => new Promise((resolve) => setTimeout(resolve));

/**
 * The client's own refetch also asks for skipped queries, warns when none is open, and fails the write with the list.
 * This one tells whether all could be read.
 */
export async function refetch(client: ApolloClient, entries: QueriesToRefetch) {
  const names = namesOf(entries);
  await untilPagesKnow();
  const open = [...client.getObservableQueries('active')];
  const wanted = open.filter(({ queryName }) => names.includes(queryName as QueryName));
  const answers = await Promise.allSettled(wanted.map(refetchAfterWrite));
  return answers.every(({ status }) => status === 'fulfilled');
}

/** A refetch joins a request that is under way, and that one may have left before the write. */
async function refetchAfterWrite(query: ObservableQuery) {
  if (query.getCurrentResult().loading) await query.refetch().catch(() => {});
  await query.refetch();
}
