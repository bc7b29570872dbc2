import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { type Action, combineReducers, legacy_createStore, type Reducer } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import { navigationRef } from '#/core/routes/navigationRef';
import { AVAIL_JOB_LIST_ROUTE, AVAIL_JOB_ROUTE, AVAIL_JOB_SCHOOL_INFO, SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { authReducer } from '#/core/session/auth';
import { UserContext } from '#/core/session/contexts';
import { useGetUser } from '#/core/session/useGetUser';
import { userReducer } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { ask } from '../../../../backend/ask';
import { createBackend } from '../../../../backend/createBackend';
import { calendarReducer } from '../calendar/calendar';
import { SubJobSearchText } from '../operations.generated';
import { SpecificJob } from './SpecificJob';

const slices = { auth: authReducer, user: userReducer, calendar: calendarReducer };
type State = Pick<RootState, keyof typeof slices>;
const reducer = combineReducers(slices) as unknown as Reducer<State, Action>;

type SubJob = { isPartiallyAvailable: boolean; vacancy: { id: string; details: { id: string }[] } };

const Stack = createNativeStackNavigator();
const Page = ({ route }: { route: { name: string } }) => <Text>{route.name}</Text>;

const Pages = ({ params }: { params: object }) => (
  <UserContext value={useGetUser().userForContext}>
    <NavigationContainer
      ref={navigationRef}
      initialState={{ routes: [{ name: AVAIL_JOB_LIST_ROUTE }, { name: AVAIL_JOB_ROUTE, params }] }}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name={AVAIL_JOB_LIST_ROUTE} component={Page} />
        <Stack.Screen name={AVAIL_JOB_ROUTE} component={SpecificJob} />
        <Stack.Screen name={AVAIL_JOB_SCHOOL_INFO} component={Page} />
        <Stack.Screen name={SCHEDULE_ROUTE} component={Page} />
      </Stack.Navigator>
    </NavigationContainer>
  </UserContext>
);

interface Options {
  days: number;
  isPartiallyAvailable?: boolean;
  /** Somebody else has taken it, and this is what the person has said of it. */
  isTaken?: boolean;
  interest?: object;
  /** Trouble from the start. */
  control?: Parameters<ReturnType<typeof createBackend>['control']>[0];
}

/** For tests: a substitute opens a job of so many days above the list, against a stand-in server of its own. */
export async function openJob({ days, isPartiallyAvailable = false, isTaken, interest, control = {} }: Options) {
  const backend = createBackend({ now: () => new Date('2026-03-04T05:40:00') });
  const person = { loginEmail: 'sara.lindgren@cedarvalley.test' };
  const { id } = backend.district.where('User', person)[0];
  const { data } = await ask(backend, person, SubJobSearchText, { id });
  const results: SubJob[] = data.vacancy.subJobSearch.results;
  const job = results.find(
    (one) => one.vacancy.details.length === days && one.isPartiallyAvailable === isPartiallyAvailable,
  );
  if (!job) throw new Error('The district has no such job');

  const { id: vacancyId, orgId } = backend.district.get('Vacancy', job.vacancy.id);
  if (isTaken) backend.control({ takeJob: vacancyId });
  const [member] = backend.district.where('OrgUser', { userId: id, orgId });
  if (interest)
    backend.district.get('Vacancy', vacancyId).interests.push({ id: '1', employeeId: member.id, ...interest });
  backend.control(control);
  const asked: { operationName: string }[] = [];
  global.fetch = ((address, init) => {
    asked.push(JSON.parse(String(init?.body)));
    return backend.fetch(address as string, init);
  }) as typeof fetch;

  const credentials = backend.signIn(person.loginEmail);
  const actions: Action[] = [];
  const store = legacy_createStore<State, Action>(
    (state, action) => {
      actions.push(action);
      return reducer(state, action);
    },
    { ...reducer(undefined, { type: '' }), auth: { credentials, refreshToken: credentials.refresh_token } },
  );
  const client = configureGraphqlClient({
    getAccessToken: async () => credentials.access_token,
    getActingUserId: () => undefined,
  });
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <Pages params={{ vacancyId: job.vacancy.id, isPartiallyAvailable }} />
      </Provider>
    </ApolloProvider>,
  );
  return {
    backend,
    store,
    actions,
    job: job.vacancy,
    route: () => navigationRef.getCurrentRoute()?.name,
    asked: (operation: string) => asked.filter(({ operationName }) => operationName === operation),
  };
}
