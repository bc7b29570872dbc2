import { ApolloClient, ApolloLink } from '@apollo/client';
import { defaultDataIdFromObject, InMemoryCache } from '@apollo/client/cache';
import { SetContextLink } from '@apollo/client/link/context';
import { BaseHttpLink } from '@apollo/client/link/http';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { failUnsent } from './errors';
import { mergeInOrder } from './mergeInOrder';
import {
  idsOfOtherRecords,
  queryGroups,
  sameInTheirOrder,
  sameOfItsRecord,
  schemaPossibleTypes,
} from './possibleTypes.generated';
import { readAnswers } from './readAnswers';
import { namesOf, type QueriesToRefetch, refetch } from './refetch';
import { timeLimit } from './timeLimit';

/** What the client asks of the session before each request. */
export interface TokenBridge {
  getAccessToken: () => Promise<string | undefined>;
  getActingUserId: () => number | null | undefined;
}

export const clientName = isIos ? 'IOSApp' : 'AndroidApp';

export function configureGraphqlClient(bridge: TokenBridge) {
  const signedIn = new SetContextLink(async ({ headers }) => {
    const token = await bridge.getAccessToken().catch(failUnsent);
    const actingUserId = bridge.getActingUserId();
    return {
      fetchOptions: { signal: timeLimit() },
      headers: {
        ...(actingUserId && { vmActingUserId: String(actingUserId) }),
        ...headers,
        authorization: token ? `Bearer ${token}` : '',
        vmClient: clientName,
      },
    };
  });
  const client = new ApolloClient({
    link: ApolloLink.from([signedIn, readAnswers, new BaseHttpLink({ uri: settings.SERVER_API })]),
    cache: createCache(),
    devtools: { enabled: false },
  });

  const write = client.mutate;
  client.mutate = (({ refetchQueries, awaitRefetchQueries, ...options }: ApolloClient.MutateOptions) => {
    const queries = (refetchQueries ?? []) as QueriesToRefetch;
    // A name that no query has must fail before the write, not after it.
    namesOf(queries);
    return write(options).then(async (answer) => {
      const refetched = refetch(client, queries);
      if (awaitRefetchQueries) await refetched;
      return answer;
    });
  }) as typeof client.mutate;
  return client;
}

function createCache() {
  const merged = { merge: true };
  const cache = new InMemoryCache({
    possibleTypes: schemaPossibleTypes,
    typePolicies: {
      // The server groups its queries in objects without an id: each group is one and the same everywhere.
      Query: { fields: Object.fromEntries(queryGroups.map((group) => [group, merged])) },
      AbsenceReasonContract: {
        keyFields: (object, context) =>
          object.contractId && object.absenceReasonId
            ? `${object.contractId}-${object.absenceReasonId}`
            : defaultDataIdFromObject(object, context),
      },
    },
  });
  // People take days out of absences and vacancies: merged with the earlier list, such a day would come back.
  const days = { fields: { details: { merge: false } } };
  cache.policies.addTypePolicies({ Absence: days, Vacancy: days });
  for (const type of idsOfOtherRecords) cache.policies.addTypePolicies({ [type]: { keyFields: false } });
  for (const name of sameOfItsRecord) {
    const [type = '', field] = name.split('.');
    cache.policies.addTypePolicies({ [type]: field ? { fields: { [field]: merged } } : merged });
  }
  for (const name of sameInTheirOrder) {
    const [type = '', field = ''] = name.split('.');
    cache.policies.addTypePolicies({ [type]: { fields: { [field]: { merge: mergeInOrder } } } });
  }
  return cache;
}
