/*
 * Runs the GraphQL client against a fake server and checks the headers it sends, how its cache
 * joins records or keeps them apart, and what a write does to the queries around it. The fake
 * server is put in place first, then the client is made from a few functions that tell it about
 * the session. The tests compare the requests that the server has noted with the data that the
 * callers get. Waiting for things to settle between steps fixes the order in which answers arrive.
 */
import { type DocumentNode, gql, type OperationVariables } from '@apollo/client';
import { fakeServer, settled } from '#testing/fakeServer';
import { configureGraphqlClient } from './client';

/**
 * The session as the client sees it. Tests spread this and replace one function at a time; with 0
 * as the acting user, no `vmactinguserid` header is expected.
 */
const signedIn = {
  getAccessToken: async (): Promise<string | undefined> => 'token',
  getActingUserId: () => 0,
  getSender: () => 'Sara',
};

const Me = gql`query Me { user { me { id } } }`;
const Save = gql`mutation Save { user { save } }`;

describe('the headers', () => {
  // Answers carry `__typename` because Apollo's cache adds that field to what it asks and tells
  // records apart by it.
  const me = { data: { user: { __typename: 'UserQueries', me: { __typename: 'User', id: '1' } } } };

  test.each([
    ['a signed-in person', signedIn, { authorization: 'Bearer token', vmclient: 'IOSApp' }],
    [
      'an administrator who acts as another user',
      { ...signedIn, getActingUserId: () => 7 },
      { authorization: 'Bearer token', vmclient: 'IOSApp', vmactinguserid: '7' },
    ],
    ['nobody', { ...signedIn, getAccessToken: async () => undefined }, { authorization: '', vmclient: 'IOSApp' }],
  ])('name %s', async (_, bridge, expected) => {
    const requests = fakeServer(() => me);
    await configureGraphqlClient(bridge).query({ query: Me });
    // The accept and content-type headers are taken out, so the rest can be compared as a whole
    // and an unexpected header fails the test.
    const { accept, 'content-type': type, ...headers } = requests[0]?.headers ?? {};
    expect(headers).toEqual(expected);
  });

  test('are never sent when the token is refused', async () => {
    const requests = fakeServer(() => me);
    // The token is refused with a string, yet the caller has to get an Error, and the question
    // must not go out without a token.
    const client = configureGraphqlClient({ ...signedIn, getAccessToken: () => Promise.reject('') });
    await expect(client.query({ query: Me })).rejects.toBeInstanceOf(Error);
    expect(requests).toEqual([]);
  });
});

describe('the cache', () => {
  /** Opens the queries one after the other, as screens above each other do, and counts what each asks and shows. */
  async function open(...screens: [DocumentNode, data: object][]) {
    const requests = fakeServer(({ operationName }) => {
      // The space after the name keeps a longer name with the same beginning from matching.
      // Queries in these tests must therefore be written as `query Name {`.
      const screen = screens.find(([query]) => query.loc?.source.body.includes(`query ${operationName} `));
      return { data: screen?.[1] };
    });
    const client = configureGraphqlClient(signedIn);
    const shown: unknown[] = [];
    for (const [index, [query]] of screens.entries()) {
      // Keeps the latest data for each screen, so a later screen's answer that changes an earlier
      // one shows up here.
      client.watchQuery({ query }).subscribe(({ data }) => (shown[index] = data));
      // The answer has to be in the cache before the next screen asks, as it would be with screens
      // opened in turn.
      await settled();
    }
    return { client, shown, asked: requests.map(({ operationName }) => operationName) };
  }

  const vacancy = (fields: object) => ({ vacancy: { __typename: 'VacancyGroup', ...fields } });
  // The vacancy has an id in each query, but the absence inside it only in one, so the cache can't
  // count on an id to join the absence.
  const absence = (fields: object) => ({
    __typename: 'Vacancy',
    id: '5',
    absence: { __typename: 'Absence', ...fields },
  });

  test('holds what two open screens know of one record beside each other', async () => {
    const { shown, asked } = await open(
      [
        gql`query Job { vacancy { byId(id: 5) { id absence { startDate } } count } }`,
        vacancy({ byId: absence({ startDate: '2027-06-10' }), count: 1 }),
      ],
      [
        gql`query Teacher { vacancy { byId(id: 5) { id absence { id notes } } } }`,
        vacancy({ byId: absence({ id: '9', notes: 'Keys in the office' }) }),
      ],
      [
        gql`query Dates { vacancy { byId(id: 5) { id absence { endDate } } } }`,
        vacancy({ byId: absence({ endDate: '2027-06-11' }) }),
      ],
    );
    // Each name once. Had one answer pushed out the fields of another, the screen that lost them
    // could have asked again, and its name would stand here twice.
    expect(asked).toEqual(['Job', 'Teacher', 'Dates']);
    expect(shown).toMatchObject([
      { vacancy: { byId: { absence: { startDate: '2027-06-10' } }, count: 1 } },
      { vacancy: { byId: { absence: { notes: 'Keys in the office' } } } },
      { vacancy: { byId: { absence: { endDate: '2027-06-11' } } } },
    ]);
  });

  test('joins the weeks of a timesheet that three open screens select differently', async () => {
    // Builds a sheet with one week of two days, dated 1 and 2, which both get the same fields.
    // Days have no id and the week has one only on the third screen, so ids alone can't join them.
    const sheet = (__typename: string, week: object, day: object) => {
      const days = [1, 2].map((date) => ({ __typename: 'TimeSheetDay', date, ...day }));
      return { sheet: { __typename, id: '3', weeks: [{ __typename: 'TimeSheetWeek', ...week, days }] } };
    };
    const { shown, asked } = await open(
      [
        gql`query List { sheet { id weeks { paid days { date paid } } } }`,
        sheet('TimeSheetView', { paid: 8 }, { paid: 4 }),
      ],
      [gql`query Page { sheet { id weeks { days { date flags } } } }`, sheet('TimeSheetView', {}, { flags: ['late'] })],
      [
        gql`query Review { sheet { id weeks { id days { date plan } } } }`,
        sheet('TimeSheetView', { id: '7' }, { plan: 5 }),
      ],
    );
    // The week's id comes last, from the third screen. The first must still show its 8 and 4 and
    // the second its flags.
    expect(shown).toMatchObject([
      { sheet: { weeks: [{ paid: 8, days: [{ paid: 4 }, { paid: 4 }] }] } },
      { sheet: { weeks: [{ days: [{ flags: ['late'] }, { flags: ['late'] }] }] } },
      { sheet: { weeks: [{ id: '7', days: [{ plan: 5 }, { plan: 5 }] }] } },
    ]);
    expect(asked).toEqual(['List', 'Page', 'Review']);
  });

  const row = (__typename: string, fields: object) => ({ rows: [{ __typename, ...fields }] });

  // The last column is what the first list shows once the second has loaded: 'late' if both rows
  // are one record in the cache, 'early' if they are kept apart. Contract 12 with reason 7 is one
  // record even under the ids 1 and 2, but without a reason the two stay separate.
  test.each([
    [
      'one by contract and reason',
      'AbsenceReasonContract',
      { id: '1', contractId: '12', absenceReasonId: '7' },
      { id: '2', contractId: '12', absenceReasonId: '7' },
      'late',
    ],
    [
      'two without their reasons',
      'AbsenceReasonContract',
      { id: '1', contractId: '12', absenceReasonId: null },
      { id: '2', contractId: '12', absenceReasonId: null },
      'early',
    ],
    ['two in two daily reports', 'DailyDayDetail', { id: '1' }, { id: '1' }, 'early'],
    ['two in two approval lists', 'ApprovalInboxItem', { id: '1' }, { id: '1' }, 'early'],
    ['one by its id', 'Location', { id: '1' }, { id: '1' }, 'late'],
  ])('keeps %s: %s', async (_, type, first, second, expected) => {
    // Asks for just the fields of the sample, such as `id contractId absenceReasonId`. The root
    // fields `first` and `second` differ, so the rows can meet only through their own identity.
    const fields = Object.keys(first).join(' ');
    const { shown } = await open(
      [gql(`query First { rows: first { ${fields} name } }`), row(type, { ...first, name: 'early' })],
      [gql(`query Second { rows: second { ${fields} name } }`), row(type, { ...second, name: 'late' })],
    );
    expect(shown[0]).toMatchObject({ rows: [{ name: expected }] });
  });

  test('knows which types an abstract type stands for', async () => {
    const { shown } = await open([
      gql`query Rules { rows { ... on ClockRule { __typename } ... on RoundRule { minutes } ... on RqlError { text } } }`,
      row('RoundRule', { minutes: 15 }),
    ]);
    // The row shows the minutes of its own fragment and nothing of the other types, and the text
    // it lacks doesn't hold the answer back.
    expect(shown).toEqual([{ rows: [{ __typename: 'RoundRule', minutes: 15 }] }]);
  });
});

describe('a write', () => {
  const Absence = gql`query GetAbsence { absence }`;
  // Another document under the same operation name, so a refetch by that name has to reach both.
  const OtherAbsence = gql`query GetAbsence { other }`;

  // Opens the given queries on one client. Writes succeed throughout, while queries fail with a
  // network error once `fail` has been called.
  function watch(...options: { query: DocumentNode; variables?: OperationVariables; fetchPolicy?: 'standby' }[]) {
    let failing = false;
    const requests = fakeServer(({ query }) => {
      if (query.startsWith('mutation')) return { data: { user: { __typename: 'UserMutations', save: true } } };
      // One answer holds the root fields of several queries, and each picks its own.
      return failing ? new Error('Offline') : { data: { absence: 1, other: 1, elsewhere: 1 } };
    });
    const client = configureGraphqlClient(signedIn);
    for (const option of options) client.watchQuery(option).subscribe(() => {});
    return {
      client,
      fail: () => {
        failing = true;
      },
      texts: () =>
        requests.splice(0).map(({ query, variables }) => {
          const asked = Object.keys(variables ?? {}).length > 0 ? ` ${JSON.stringify(variables)}` : '';
          return query.replace(/\s+/g, ' ') + asked;
        }),
    };
  }

  test('refetches every open query of the operations given, and nothing else', async () => {
    const ByName = gql`query GetLocations($id: ID) { elsewhere(id: $id) }`;
    const { client, texts } = watch(
      { query: Absence },
      { query: OtherAbsence },
      { query: ByName, variables: { id: '7' } },
      { query: gql`query Untouched { elsewhere }` },
      { query: gql`query GetAbsence { skipped }`, fetchPolicy: 'standby' },
    );
    await settled();
    // Throws away the first loads, so that only the write and what it sets off are left to
    // compare.
    texts();
    const warned = jest.spyOn(console, 'warn');
    // A document, a name that no open query has, and the name of an open one. The document counts
    // by its operation name and so brings in OtherAbsence too, and the name without an open query
    // must pass without a warning.
    const refetchQueries = [Absence, 'SubJobSearch', 'GetLocations'];
    await client.mutate({ mutation: Save, refetchQueries, awaitRefetchQueries: true });
    // The first request is the write itself. The untouched query and the one on standby must not
    // appear, although the latter is also called GetAbsence.
    expect(texts().slice(1)).toEqual([
      'query GetAbsence { absence }',
      'query GetAbsence { other }',
      'query GetLocations($id: ID) { elsewhere(id: $id) } {"id":"7"}',
    ]);
    expect(warned).not.toHaveBeenCalled();
  });

  test('is not sent when it names a query that the app lacks', async () => {
    const { client, texts } = watch();
    // The error is thrown at once and not through the promise, so the call has to be wrapped in a
    // function.
    expect(() => client.mutate({ mutation: Save, refetchQueries: ['GetAbsense'] })).toThrow('"GetAbsense"');
    // A request that did leave would have been noted by now; without the wait, the empty list
    // would prove little.
    await settled();
    expect(texts()).toEqual([]);
  });

  test('whose token is refused is not sent again in the name of the next person', async () => {
    let sender = 'Sara';
    // The person changes while the server is refusing the token, before the client could try again
    // with a new one.
    const requests = fakeServer(() => {
      sender = 'Tom';
      return new Response('', { status: 401 });
    });
    const client = configureGraphqlClient({ ...signedIn, getSender: () => sender });
    await expect(client.mutate({ mutation: Save })).rejects.toMatchObject({ kind: 'left' });
    // A second request would be the first person's write under the next person's name.
    expect(requests).toHaveLength(1);
  });

  /** The list's first answer is from before the write, and comes a moment after it. */
  function openSlowList() {
    let isSaved = false;
    fakeServer(async ({ query }) => {
      if (query.startsWith('mutation')) {
        isSaved = true;
        return { data: { user: { __typename: 'UserMutations', save: true } } };
      }
      // Fixed before the wait: a question from before the write answers false however late it
      // arrives, and one asked after it answers true.
      const answer = { data: { absence: isSaved } };
      // Holds the list back until the write has reached the server. The further wait after the
      // loop lets the answer to the write go first.
      while (!isSaved) await settled();
      await settled();
      return answer;
    });
    const client = configureGraphqlClient(signedIn);
    const list = client.watchQuery({ query: Absence });
    list.subscribe(() => {});
    return { client, list };
  }

  test('is seen in a list that was on its way when it was sent', async () => {
    const { client, list } = openSlowList();
    // The list's question must have reached the server before the write is sent, or its answer
    // would already be the new one.
    await settled();
    // Apollo lets identical questions share one request while it is on its way. If the refetch
    // joined the old one, the list would end with false.
    await client.mutate({ mutation: Save, refetchQueries: ['GetAbsence'], awaitRefetchQueries: true });
    expect(list.getCurrentResult().data).toEqual({ absence: true });
  });

  test.each(['network-only', 'no-cache'] as const)(
    'is found by who asks the server for it (%s) while such a list is still on its way',
    async (fetchPolicy) => {
      const { client } = openSlowList();
      await settled();
      await client.mutate({ mutation: Save });
      // Nothing is refetched by the write here, so this question itself must go out anew and not
      // share the answer still to come, which says false.
      expect((await client.query({ query: Absence, fetchPolicy })).data).toEqual({ absence: true });
    },
  );

  test('has succeeded even when the list behind it could not be read again', async () => {
    const { client, fail } = watch({ query: Absence });
    await settled();
    // The list has loaded once by now, so only the reading after the write fails.
    fail();
    // The write waits for the refetch, whose failure must not reach the caller as a failure of the
    // write: it is saved, and sending it again would save it twice.
    const written = client.mutate({ mutation: Save, refetchQueries: ['GetAbsence'], awaitRefetchQueries: true });
    await expect(written).resolves.toMatchObject({ data: { user: { save: true } } });
  });
});
