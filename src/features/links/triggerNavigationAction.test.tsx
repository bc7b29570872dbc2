/*
 * Tests where a link leads, using real navigators with empty pages. A test renders Router, which
 * starts on the login page, triggers a link and compares the names in the root stack and the
 * current route. Expectations differ by platform, because iOS has tabs between the drawer and the
 * schedule and Android has not.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { assignmentWebLink } from '#/core/constants/app';
import { isIos } from '#/core/platform';
import { goBack, navigate, navigationRef } from '#/core/routes/navigationRef';
import {
  AVAILABILITY_ROUTE,
  DRAWER_ROUTE,
  LOGIN_ROUTE,
  LOGOUT_ROUTE,
  MAIN_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
  UPGRADE_APP,
} from '#/core/routes/routeNames';
import { triggerNavigationAction } from './triggerNavigationAction';

/**
 * The navigators are created once, outside the components; created during a render they would be
 * new component types each time and lose their state.
 */
const Root = createNativeStackNavigator();
const Drawer = createDrawerNavigator();
const Tabs = createBottomTabNavigator();
const Schedule = createNativeStackNavigator();

/**
 * The pages can be empty, since only the navigation state is looked at.
 */
const Nothing = () => null;
const SchedulePage = () => (
  <Schedule.Navigator>
    <Schedule.Screen name={MY_ASSIGNMENTS_ROUTE} component={Nothing} />
    <Schedule.Screen name={SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS} component={Nothing} />
  </Schedule.Navigator>
);
/**
 * Availability comes first and is the page shown by default, so ending up in the schedule is the
 * work of the link.
 */
const TabsPage = () => (
  <Tabs.Navigator>
    <Tabs.Screen name={AVAILABILITY_ROUTE} component={Nothing} />
    <Tabs.Screen name={SCHEDULE_ROUTE} component={SchedulePage} />
  </Tabs.Navigator>
);
const MainPage = () =>
  isIos ? (
    <Drawer.Navigator>
      <Drawer.Screen name={DRAWER_ROUTE} component={TabsPage} />
    </Drawer.Navigator>
  ) : (
    <Drawer.Navigator>
      <Drawer.Screen name={AVAILABILITY_ROUTE} component={Nothing} />
      <Drawer.Screen name={SCHEDULE_ROUTE} component={SchedulePage} />
    </Drawer.Navigator>
  );
const Router = () => (
  <NavigationContainer ref={navigationRef}>
    <Root.Navigator>
      <Root.Screen name={LOGIN_ROUTE} component={Nothing} />
      <Root.Screen name={MAIN_ROUTE} component={MainPage} />
      <Root.Screen name={LOGOUT_ROUTE} component={Nothing} />
      <Root.Screen name={UPGRADE_APP} component={Nothing} />
    </Root.Navigator>
  </NavigationContainer>
);

const current = () => navigationRef.getCurrentRoute();
/**
 * The names in the root stack, then the innermost open page. Right after the first render that is
 * [[LOGIN_ROUTE], LOGIN_ROUTE].
 */
const shown = () => [navigationRef.getRootState()?.routes.map(({ name }) => name), current()?.name];

// On iOS a link after sign-in replaces the whole root stack, so the login page is gone. While the
// app runs only the tabs are reset, and the login page stays beneath.
test.each([
  ['after sign-in', true, [MAIN_ROUTE]],
  ['while the app runs', false, [LOGIN_ROUTE, MAIN_ROUTE]],
])('a link %s opens its assignment above the list', (_, afterSignIn, iosRoot) => {
  render(<Router />);
  // The running app needs its tabs open, because on iOS they are what takes the reset.
  if (!afterSignIn) act(() => navigate(MAIN_ROUTE));
  act(() => triggerNavigationAction(`${assignmentWebLink}123?from=mail`, afterSignIn));
  // The id is all that follows the link's prefix, a query string included.
  expect(current()?.params).toEqual({ assignmentId: '123?from=mail' });
  // Android gets two main pages in both cases: a plain one, and above it the one that holds the
  // schedule.
  const root = isIos ? iosRoot : [MAIN_ROUTE, MAIN_ROUTE];
  expect(shown()).toEqual([root, SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS]);

  act(() => goBack());
  // The first step back stays inside the schedule's stack, from the assignment to the list, so the
  // root is unchanged.
  expect(shown()).toEqual([root, MY_ASSIGNMENTS_ROUTE]);
  if (isIos) return;
  act(() => goBack());
  act(() => goBack());
  // Two more steps back use up the upper main page and end on the first page of the lower one.
  expect(shown()).toEqual([[MAIN_ROUTE], AVAILABILITY_ROUTE]);
});

// The last link contains the prefix, but not at its start, so it is turned down like the empty one
// and null.
test.each(['', null, 'http://velmora.test/web/substitute', `x${assignmentWebLink}1`])(
  'the link %p opens nothing',
  (link) => {
    render(<Router />);
    act(() => triggerNavigationAction(link));
    expect(shown()).toEqual([[LOGIN_ROUTE], LOGIN_ROUTE]);
  },
);

// These are the two pages that isHeld looks for. The link itself is a valid one, so only the open
// page can stop it.
test.each([LOGOUT_ROUTE, UPGRADE_APP])('a link does not lead back into the app from %s', (page) => {
  render(<Router />);
  act(() => navigate(page));
  act(() => triggerNavigationAction(`${assignmentWebLink}123`));
  expect(current()?.name).toBe(page);
});
