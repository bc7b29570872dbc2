import { ApolloClient, ApolloLink } from '@apollo/client';
import { defaultDataIdFromObject, InMemoryCache } from '@apollo/client/cache';
import { SetContextLink } from '@apollo/client/link/context';
import { BaseHttpLink } from '@apollo/client/link/http';
import { catchError, concatMap, of, throwError } from 'rxjs';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { answerSender } from './answerSender';
import { failUnsent, isTokenRefused } from './errors';
import { mergeInOrder } from './mergeInOrder';
import {
  idsOfOtherRecords,
  queryGroups,
  sameInTheirOrder,
  sameOfItsRecord,
  schemaPossibleTypes,
} from './possibleTypes.generated';
import { readAnswers } from './readAnswers';
import { followWrite, separateVersions } from './recordVersions';
import { namesOf, type QueriesToRefetch, refetch } from './refetch';
import { timeLimit } from './timeLimit';

/** What the client asks of the session before each request. */
export interface TokenBridge {
  /** Another one than the server has refused. */
  getAccessToken: (refused?: string) => Promise<string | undefined>;
  getActingUserId: () => number | null | undefined;
  /** Who uses the phone. */
  getSender: () => string;
}

export const clientName = isIos ? 'IOSApp' : 'AndroidApp';

export function configureGraphqlClient(bridge: TokenBridge) {
  const signedIn = new SetContextLink(async ({ headers, refusedToken, checkSender }) => {
    const token = await bridge.getAccessToken(refusedToken).catch(failUnsent);
    checkSender?.();
    const actingUserId = bridge.getActingUserId();
    return {
      fetchOptions: { signal: timeLimit() },
      headers: {
        ...(actingUserId && { vmActingUserId: String(actingUserId) }),
        ...headers,
        authorization: token ? `Bearer ${token}` : '',
        vmClient: clientName,
      },
      token,
    };
  });
  const client = new ApolloClient({
    link: ApolloLink.from([renewRefusedToken, signedIn, readAnswers, new BaseHttpLink({ uri: settings.SERVER_API })]),
    cache: createCache(),
    devtools: { enabled: false },
  });

  const read = client.query;
  client.query = (({ context, ...options }: ApolloClient.QueryOptions) => {
    const isFresh = options.fetchPolicy === 'network-only' || options.fetchPolicy === 'no-cache';
    // Who asks what is so now must not join a request that has left before, say before a write.
    const ownRequest = isFresh && { queryDeduplication: false };
    return answerSender(bridge.getSender, () => read({ ...options, context: { ...ownRequest, ...context } }));
  }) as typeof client.query;

  const write = client.mutate;
  client.mutate = (({
    refetchQueries,
    awaitRefetchQueries,
    update,
    context,
    ...options
  }: ApolloClient.MutateOptions) => {
    const queries = (refetchQueries ?? []) as QueriesToRefetch;
    // A name that no query has must fail before the write, not after it.
    namesOf(queries);
    const takeAnswer: typeof update = (cache, answer, sent) => {
      followWrite(cache, sent.variables, answer.data);
      update?.(cache, answer, sent);
    };
    return answerSender(bridge.getSender, async (checkSender) => {
      const answer = await write({ ...options, update: takeAnswer, context: { ...context, checkSender } });
      const refetched = refetch(client, queries);
      if (awaitRefetchQueries) await refetched;
      return answer;
    });
  }) as typeof client.mutate;
  return client;
}

/** By a phone whose clock is late an expired token looks valid. What the server refuses for it goes out with a new one. */
const renewRefusedToken = new ApolloLink((operation, forward) => {
  const isFirstRefusal = (outcome: unknown) =>
    isTokenRefused(outcome) && operation.getContext().refusedToken === undefined;
  const sendAgain = () => {
    operation.setContext({ refusedToken: operation.getContext().token });
    return forward(operation);
  };
  return forward(operation).pipe(
    catchError((error) => (isFirstRefusal(error) ? sendAgain() : throwError(() => error))),
    concatMap((answer) => (isFirstRefusal(answer) ? sendAgain() : of(answer))),
  );
});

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
  separateVersions(cache);
  return cache;
}
