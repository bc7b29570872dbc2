import {
  ApolloClient,
  ApolloLink,
  type InternalRefetchQueriesInclude,
  type NormalizedExecutionResult,
  type ObservableQuery,
} from '@apollo/client';
import { defaultDataIdFromObject, InMemoryCache } from '@apollo/client/cache';
import { SetContextLink } from '@apollo/client/link/context';
import { BaseHttpLink } from '@apollo/client/link/http';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { t } from '#/core/text';
import { queryGroups, schemaPossibleTypes } from './possibleTypes.generated';
import { timeLimit } from './timeLimit';

/** What the client asks of the session before each request. */
export interface TokenBridge {
  getAccessToken: () => Promise<string | undefined>;
  getActingUserId: () => number | null | undefined;
}

export const clientName = isIos ? 'IOSApp' : 'AndroidApp';

export function configureGraphqlClient(bridge: TokenBridge) {
  const signedIn = new SetContextLink(async ({ headers }) => {
    const token = await bridge.getAccessToken();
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
    link: ApolloLink.from([signedIn, new BaseHttpLink({ uri: settings.SERVER_API, fetch: reachServer })]),
    cache: createCache(),
    devtools: { enabled: false },
  });

  const write = client.mutate;
  client.mutate = (async ({ refetchQueries = [], awaitRefetchQueries, ...options }: ApolloClient.MutateOptions) => {
    const answer = await write(options);
    const include =
      typeof refetchQueries === 'function' ? refetchQueries(answer as NormalizedExecutionResult) : refetchQueries;
    const refetched = refetch(client, include);
    if (awaitRefetchQueries) await refetched;
    return answer;
  }) as typeof client.mutate;
  return client;
}

/** Screens show a failure's message, and the phone's own words for a server out of reach are not for people. */
const reachServer: typeof fetch = (address, init) =>
  fetch(address, init).catch((cause) => Promise.reject(new Error(t('deviceOffline'), { cause })));

/** The client's own refetch also asks for skipped queries, warns when none is open, and fails the write with the list. */
async function refetch(client: ApolloClient, include: InternalRefetchQueriesInclude) {
  const active = [...client.getObservableQueries('active')];
  const isWanted = (name?: string) => typeof include === 'string' || (name !== undefined && include.includes(name));
  const records = typeof include === 'string' ? [] : include.filter((entry) => typeof entry === 'object');
  await Promise.allSettled([
    ...active.filter(({ queryName }) => isWanted(queryName)).map(refetchAfterWrite),
    ...records.map((record) =>
      client.query({ ...('query' in record ? record : { query: record }), fetchPolicy: 'network-only' }),
    ),
  ]);
}

/** A refetch joins a request that is under way, and that one may have left before the write. */
async function refetchAfterWrite(query: ObservableQuery) {
  if (query.getCurrentResult().loading) await query.refetch().catch(() => {});
  await query.refetch();
}

function createCache() {
  const merged = { merge: true };
  return new InMemoryCache({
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
      // Their ids are those of absences and of vacancies, which may coincide.
      DailyDayDetail: { keyFields: false },
      ApprovalInboxItem: { keyFields: false },
      // Without an id of their own, but always the same object of the record that holds them.
      AccessControl: merged,
      PayInfo: merged,
      SubstitutePreferences: merged,
      UserPreferences: merged,
      Vacancy: { fields: { absence: merged } },
      VacancyDetail: { fields: { vacancy: merged } },
    },
  });
}
