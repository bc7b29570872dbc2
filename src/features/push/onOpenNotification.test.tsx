/*
 * Mounts a bare copy of the navigation tree, with the real route names but empty pages, and checks
 * where a pressed notification leads. `setUp` fills a store with the roles a person holds and the
 * one in use, `start` renders the tree over it, `open` shows a notification and presses it, and
 * `whereabouts` turns the resulting navigation state into one line of text. The tree and the
 * expected places differ between iOS and Android, so a run checks the platform that `isIos` gives.
 * Every router shares the one `navigationRef`, which is why a test that starts several unmounts
 * each before the next.
 */
import {
  createNavigatorFactory,
  DrawerActions,
  DrawerRouter,
  NavigationContainer,
  type NavigationState,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import { updateAvailableInterfaceTypesAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import { useAppSelector } from '#/core/store/rootState';
import { showNotification } from '#/device/notifications';
import { press, shown } from '#/device/notifications/index.web';
import { startPhone } from '#testing/startPhone';
import { useGetInitialNotification } from './useGetInitialNotification';

const { ADMIN_TYPE, EMPLOYEE_TYPE, SUBSTITUTE_TYPE } = UserInterfaceType;

/** The screens of each page, the first one first. A page within a page has screens of its own. */
type Screens = { [name: string]: Screens | null };

/**
 * The list comes first because a navigator starts on its first screen. It therefore lies beneath
 * the single post when that is opened, and the back button leads to it.
 */
const board = { BULLETIN_BOARD: null, BULLETIN_BOARD_SINGLE_POST_ROUTE: null };
const approvals = { ADMIN_APPROVAL_LIST: null, ADMIN_APPROVAL_DETAILS: null };
/**
 * `null` marks a page without screens of its own; an object becomes a nested navigator. Key order
 * counts, as the first key is where each navigator starts: an administrator starts on `Home`, a
 * substitute on `Assignments` and, within it, on `AVAIL_JOB_LIST_ROUTE`.
 */
const shells: Record<UserInterfaceType, Screens> = {
  [ADMIN_TYPE]: isIos
    ? {
        Home: null,
        Add: {
          CREATE_ABSENCE_FORM_ROUTE: {
            ADD_NEW_ROUTE: null,
            ABSENCE_CREATE_EDIT_FORM_ROUTE: null,
            ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE: null,
          },
        },
        Tasks: { ADMIN_TASKS_LIST: null, ADMIN_APPROVAL: approvals },
        BULLETIN_BOARD_ADMIN: board,
      }
    : {
        Home: null,
        Add: { CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE: null, ABSENCE_CREATE_EDIT_FORM_ROUTE: null },
        ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE: { ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT: null },
        ADMIN_APPROVAL: approvals,
        BULLETIN_BOARD_ADMIN: board,
      },
  [EMPLOYEE_TYPE]: {
    EMPLOYEE_SCHEDULE_ROUTE: null,
    EMPLOYEE_ABSENCE_ROUTE: isIos
      ? { EMPLOYEE_CREATE_ABSENCE_ROUTE: { ABSENCE_CREATE_EDIT_FORM_ROUTE: null } }
      : { ABSENCE_CREATE_EDIT_FORM_ROUTE: null },
    BULLETIN_BOARD_EMPLOYEE: board,
  },
  [SUBSTITUTE_TYPE]: {
    Assignments: { AVAIL_JOB_LIST_ROUTE: null, AVAIL_JOB_ROUTE: null },
    Schedule: { MY_ASSIGNMENTS_ROUTE: null, SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS: null },
    BULLETIN_BOARD_SUB: board,
  },
};

const Nothing = () => null;

/** A navigator without a look, which shows one page at a time. */
const createShell = (createRouter: typeof DrawerRouter | typeof TabRouter) =>
  createNavigatorFactory(({ children }: PropsWithChildren) => {
    const { state, descriptors, NavigationContent } = useNavigationBuilder(createRouter as typeof TabRouter, {
      children,
    });
    // Descriptors are found by route key, not by name. Just the focused route is rendered, so a
    // navigator inside another page is not mounted by this one, and has to be reached by way of
    // its parent.
    const { key = '' } = state.routes[state.index] ?? {};
    return <NavigationContent>{descriptors[key]?.render()}</NavigationContent>;
  })();

/**
 * Calls itself for each nested object. The default parameter makes a fresh native stack per call,
 * so inner levels are stacks, while the outermost level gets the tab or drawer navigator that
 * `Pages` passes in.
 */
const pages = (screens: Screens, { Navigator, Screen } = createNativeStackNavigator()) => {
  // The inner pages are made once, outside the returned component. Made during a render, they
  // would be new component types each time, and React would remount them and drop their navigation
  // state.
  const rows = Object.entries(screens).map(([name, inner]) => ({ name, Page: inner ? pages(inner) : Nothing }));
  return () => (
    <Navigator>
      {rows.map(({ name, Page }) => (
        <Screen key={name} name={name} component={Page} />
      ))}
    </Navigator>
  );
};
const Pages = Object.fromEntries(
  Object.entries(shells).map(([role, screens]) => [
    role,
    pages(screens, createShell(isIos ? TabRouter : DrawerRouter) as never),
  ]),
);
const RolePages = () => {
  // The role in the store picks the whole shell, so a switch of role replaces one navigator by
  // another. Without a known role there is an empty page.
  const Shell = Pages[useAppSelector(({ user }) => user.interfaceType) ?? ''] ?? Nothing;
  return <Shell />;
};
const Menu = createShell(DrawerRouter);
/**
 * On iOS the role's pages are tabs inside a drawer with the single screen `DRAWER_ROUTE`; on
 * Android the role's navigator is the drawer itself, so there is one level less.
 */
const Main = isIos
  ? () => (
      <Menu.Navigator>
        <Menu.Screen name="DRAWER_ROUTE" component={RolePages} />
      </Menu.Navigator>
    )
  : RolePages;
const Root = createNativeStackNavigator();
const Router = () => {
  useGetInitialNotification();
  return (
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen name="MAIN_ROUTE" component={Main} />
        <Root.Screen name="UPGRADE_APP" component={Nothing} />
        <Root.Screen name="LOGIN_ROUTE" component={Nothing} />
      </Root.Navigator>
    </NavigationContainer>
  );
};

const setUp = (role: UserInterfaceType, roles: UserInterfaceType[]) => {
  const { store, actions } = startPhone();
  store.dispatch(updateAvailableInterfaceTypesAction(roles));
  store.dispatch(updateUserInterfaceTypeAction(role));
  return { store, actions };
};
const start = (store: Store) =>
  render(
    <Provider store={store}>
      <Router />
    </Provider>,
  );
const open = async (NotificationReasonId: string, ObjectTypeId: string) => {
  // With the earlier notifications cleared, the first key belongs to the one shown on the next
  // line. Its object id '7' is the value that `whereabouts` looks for in the route parameters.
  shown.clear();
  await showNotification({ title: '', body: '', data: { NotificationReasonId, ObjectTypeId, ObjectId: '7' } });
  await act(async () => press([...shown.keys()][0] ?? ''));
};

/** Where the person is, with the screens to which they can go back, and what is shown there. */
const whereabouts = () => {
  const levels: string[] = [];
  let shownId = '';
  // Walks from the root state into the focused route of each level, and stops where a route has no
  // nested state.
  let state = navigationRef.getRootState() as NavigationState | undefined;
  while (state) {
    const names = state.routes.map(({ name }) => name);
    // A stack lists all its routes, as each can be gone back to; a tab or drawer navigator gives
    // just the focused one. A stack of two inside the tab `Add` reads "Add > ADD_NEW_ROUTE +
    // ABSENCE_CREATE_EDIT_FORM_ROUTE".
    const level = state.type === 'stack' ? names.join(' + ') : names[state.index];
    // `DRAWER_ROUTE` exists on iOS alone and is left out, so that places read alike on both
    // platforms.
    if (level && level !== 'DRAWER_ROUTE') levels.push(level);
    const route: NavigationState['routes'][number] | undefined = state.routes[state.index];
    // Keeps the name of the parameter that holds '7', such as `vacancyId`. Each level overwrites
    // the one before, so the result tells whether the deepest page itself received the id.
    shownId = Object.entries(route?.params ?? {}).find(([, value]) => value === '7')?.[0] ?? '';
    state = route?.state as NavigationState | undefined;
  }
  return `${levels.join(' > ')} ${shownId}`.trim();
};

const absence = '34';
const vacancy = '35';
const urgentPost = '61';
const all = [ADMIN_TYPE, EMPLOYEE_TYPE, SUBSTITUTE_TYPE];

// Each row holds the reason, the object type, the place on iOS and the place on Android, which may
// be left out when it is the same. A place that begins with "+" lies on a second main page above
// the first: reason 10 on Android becomes "MAIN_ROUTE + MAIN_ROUTE > Schedule >
// MY_ASSIGNMENTS_ROUTE".
test.each([
  [
    '21',
    absence,
    'Tasks > ADMIN_TASKS_LIST + ADMIN_APPROVAL > ADMIN_APPROVAL_LIST + ADMIN_APPROVAL_DETAILS id',
    'ADMIN_APPROVAL > ADMIN_APPROVAL_LIST + ADMIN_APPROVAL_DETAILS id',
  ],
  [
    '1',
    absence,
    'Add > CREATE_ABSENCE_FORM_ROUTE > ADD_NEW_ROUTE + ABSENCE_CREATE_EDIT_FORM_ROUTE editingAbsence',
    'Add > CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE + ABSENCE_CREATE_EDIT_FORM_ROUTE editingAbsence',
  ],
  [
    '15',
    vacancy,
    'Add > CREATE_ABSENCE_FORM_ROUTE > ADD_NEW_ROUTE + ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE vacancyId',
    'ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE > ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT vacancyId',
  ],
  ['23', urgentPost, 'BULLETIN_BOARD_ADMIN > BULLETIN_BOARD + BULLETIN_BOARD_SINGLE_POST_ROUTE postId'],
  ['24', urgentPost, 'BULLETIN_BOARD_EMPLOYEE > BULLETIN_BOARD + BULLETIN_BOARD_SINGLE_POST_ROUTE postId'],
  ['5', absence, 'EMPLOYEE_SCHEDULE_ROUTE'],
  [
    '13',
    absence,
    'EMPLOYEE_ABSENCE_ROUTE > EMPLOYEE_CREATE_ABSENCE_ROUTE > ABSENCE_CREATE_EDIT_FORM_ROUTE editingAbsence',
    'EMPLOYEE_ABSENCE_ROUTE > ABSENCE_CREATE_EDIT_FORM_ROUTE editingAbsence',
  ],
  ['25', urgentPost, 'BULLETIN_BOARD_SUB > BULLETIN_BOARD + BULLETIN_BOARD_SINGLE_POST_ROUTE postId'],
  ['7', vacancy, 'Assignments > AVAIL_JOB_LIST_ROUTE + AVAIL_JOB_ROUTE vacancyId'],
  [
    '8',
    vacancy,
    'Schedule > MY_ASSIGNMENTS_ROUTE + SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS assignmentId',
    '+ MAIN_ROUTE > Schedule > MY_ASSIGNMENTS_ROUTE + SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS assignmentId',
  ],
  ['10', vacancy, 'Schedule > MY_ASSIGNMENTS_ROUTE', '+ MAIN_ROUTE > Schedule > MY_ASSIGNMENTS_ROUTE'],
])('reason %s about %s opens, also from other roles and a closed app', async (reason, type, ios, android = ios) => {
  const place = isIos ? ios : android;
  // Starting from each role in turn covers both the case where the role is already right and those
  // where it has to be switched first.
  for (const role of all) {
    const { store } = setUp(role, all);
    const router = start(store);
    await open(reason, type);
    expect(whereabouts()).toBe(`MAIN_ROUTE ${place.startsWith('+') ? '' : '> '}${place}`);
    router.unmount();
  }

  // The last router is unmounted by now, so this press finds no navigation, as in a closed app.
  // The router started next has to pick the notification up through `useGetInitialNotification`.
  await open(reason, type);
  start(setUp(EMPLOYEE_TYPE, all).store);
  // Lets pending promises finish, and their renders with them, before the place is read.
  await act(async () => {});
  expect(whereabouts()).toContain(place);
});

test('nobody gets into a role that they do not hold', async () => {
  const { store } = setUp(EMPLOYEE_TYPE, [EMPLOYEE_TYPE, SUBSTITUTE_TYPE]);
  start(store);
  const before = whereabouts();
  // Reason 1 is for administrators. The present role, employee, is used instead, and its lists
  // don't contain this reason, so there is no target and the place stays as it was.
  await open('1', absence);
  expect([whereabouts(), store.getState().user.interfaceType]).toEqual([before, EMPLOYEE_TYPE]);
});

test('what was for a role that somebody has lost opens in the present one', async () => {
  const { store } = setUp(ADMIN_TYPE, [ADMIN_TYPE]);
  start(store);
  // Reason 19 is not an administrator's, yet the administrator's role goes by the object type
  // here, so an absence still opens its form.
  await open('19', absence);
  expect(whereabouts()).toContain('ABSENCE_CREATE_EDIT_FORM_ROUTE editingAbsence');
});

test('the absence form is told to take the new absence before it opens', async () => {
  const { store, actions } = setUp(ADMIN_TYPE, all);
  start(store);
  await open('1', absence);
  // The last action is compared, so the test also fails if anything is dispatched after the reset.
  expect(actions.map(({ type }) => type).at(-1)).toBe('@absence-v2/userRequestedReset');
});

test('the menu closes above what opens', async () => {
  start(setUp(SUBSTITUTE_TYPE, all).store);
  act(() => navigationRef.dispatch(DrawerActions.openDrawer()));
  // The drawer's status lies in a nested state, so the whole tree is searched as text instead of
  // walked.
  const isMenuOpen = () => JSON.stringify(navigationRef.getRootState()).includes('"status":"open"');
  expect(isMenuOpen()).toBe(true);
  await open('7', vacancy);
  expect(isMenuOpen()).toBe(false);
});

test.each(['UPGRADE_APP', 'LOGIN_ROUTE'])('nothing opens behind %s, until that is closed', async (page) => {
  start(setUp(SUBSTITUTE_TYPE, all).store);
  act(() => navigationRef.navigate(page));
  // The fake clock has to be in place before the press, so that timers started by the waiting code
  // can be moved on. Ten minutes pass without a change of page, and the opening must still be
  // pending afterwards.
  jest.useFakeTimers();
  await open('7', vacancy);
  // A password may have to be looked up first.
  act(() => jest.advanceTimersByTime(600_000));
  jest.useRealTimers();
  expect(whereabouts()).toBe(`MAIN_ROUTE + ${page}`);
  act(() => navigationRef.goBack());
  expect(whereabouts()).toContain('AVAIL_JOB_ROUTE vacancyId');
});
