import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { type Action, combineReducers, legacy_createStore, type Reducer } from 'redux';
import { configureGraphqlClient } from '#/core/api/client';
import type { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { type SchoolYear, schoolYearReducer } from '#/core/organisation/schoolYears';
import { navigationRef } from '#/core/routes/navigationRef';
import { MY_ASSIGNMENTS_ROUTE } from '#/core/routes/routeNames';
import { authReducer } from '#/core/session/auth';
import { UserContext } from '#/core/session/contexts';
import { useGetUser } from '#/core/session/useGetUser';
import { type OrgUser, userReducer } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { createBackend } from '../../../../backend/createBackend';
import { calendarReducer } from '../calendar/calendar';
import { ScheduleScreen } from './ScheduleScreen';

const slices = { auth: authReducer, user: userReducer, schoolYears: schoolYearReducer, calendar: calendarReducer };
type State = Pick<RootState, keyof typeof slices>;
const reducer = combineReducers(slices) as unknown as Reducer<State, Action>;

interface Asked {
  operationName: string;
  variables: Record<string, unknown>;
}

export const schoolYear = (startDate: string, endDate: string, isCurrentSchoolYear = false): SchoolYear => ({
  id: startDate,
  startDate,
  endDate,
  isCurrentSchoolYear,
  earliestDateForAbsenceEntry: startDate,
});

const Pages = ({ routes }: { routes: { name: string; params?: object }[] }) => (
  <UserContext value={useGetUser().userForContext}>
    <NavigationContainer ref={navigationRef} initialState={{ routes }}>
      <ScheduleScreen />
    </NavigationContainer>
  </UserContext>
);

// Only the date is another.
const doNotFake = [
  'cancelAnimationFrame',
  'clearImmediate',
  'clearInterval',
  'clearTimeout',
  'hrtime',
  'nextTick',
  'performance',
  'queueMicrotask',
  'requestAnimationFrame',
  'setImmediate',
  'setInterval',
  'setTimeout',
] as const;

interface Options {
  permissions?: PermissionEnum[];
  schoolYears?: SchoolYear[];
  /** The page that is opened above the schedule. */
  page?: { name: string; params: object };
  /** Trouble from the start. */
  control?: Parameters<ReturnType<typeof createBackend>['control']>[0];
}

/** For tests: a substitute looks at the schedule on Wednesday, March 4, 2026, against a stand-in server. */
export function openSchedule({
  permissions = [],
  schoolYears = [schoolYear('2025-07-01', '2026-06-30', true)],
  page,
  control = {},
}: Options = {}) {
  const now = new Date('2026-03-04T05:40:00');
  jest.useFakeTimers({ now, doNotFake: [...doNotFake] });
  const backend = createBackend({ now: () => now });
  backend.control(control);
  const asked: Asked[] = [];
  global.fetch = ((address, init) => {
    asked.push(JSON.parse(String(init?.body)));
    return backend.fetch(address as string, init);
  }) as typeof fetch;

  const credentials = backend.signIn('sara.lindgren@cedarvalley.test');
  const initial = reducer(undefined, { type: '' });
  const store = legacy_createStore<State, Action>(reducer, {
    ...initial,
    schoolYears,
    auth: { credentials, refreshToken: credentials.refresh_token },
    user: {
      ...initial.user,
      interfaceType: UserInterfaceType.SUBSTITUTE_TYPE,
      selectedOrgUser: { orgId: '10000' } as OrgUser,
      userAccess: {
        isSysAdmin: false,
        permissionsByOrg: [
          {
            orgId: '10000',
            permissions,
            permissionsByRole: [{ role: 'substitute', permissions, permissionRestrictions: [] }],
          },
        ],
      },
    },
  });
  const client = configureGraphqlClient({
    getAccessToken: async () => credentials.access_token,
    getActingUserId: () => undefined,
  });
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <Pages routes={[{ name: MY_ASSIGNMENTS_ROUTE }, ...(page ? [page] : [])]} />
      </Provider>
    </ApolloProvider>,
  );
  return {
    backend,
    store,
    route: () => navigationRef.getCurrentRoute()?.name,
    askedFor: (operation: string) =>
      asked.filter(({ operationName }) => operationName === operation).map(({ variables }) => variables),
  };
}
