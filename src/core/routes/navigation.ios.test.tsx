/*
 * Checks the navigation helpers against a real container with a root stack and one stack nested in
 * it. Router mounts the container on the shared navigationRef, the helpers act through that ref,
 * and open() lists the routes that are left. The first two tests mount nothing, so their calls
 * have no effect at run time.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { dispatch, goBack, navigate, navigationRef } from './navigationRef';
import {
  ADMIN_ADD_ROUTE,
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_ROUTE,
  CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE,
  CREATE_ABSENCE_FORM_ROUTE,
  LOGIN_ROUTE,
  MAIN_ROUTE,
  mainRouteNavigationAction,
} from './routeNames';
import { useTypedNavigation } from './useTypedNavigation';

const Root = createNativeStackNavigator();
const Page = createNativeStackNavigator();
/**
 * Set whenever Detail renders, so that a test can navigate as a screen inside the nested stack
 * would.
 */
let screenNavigation: ReturnType<typeof useTypedNavigation>;

const Nothing = () => null;
const Detail = () => {
  screenNavigation = useTypedNavigation();
  return null;
};
const Form = () => (
  <Page.Navigator>
    <Page.Screen name={CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE} component={Nothing} />
    <Page.Screen name={CREATE_ABSENCE_FORM_ROUTE} component={Detail} />
  </Page.Navigator>
);
const Router = () => (
  <NavigationContainer ref={navigationRef}>
    <Root.Navigator>
      <Root.Screen name={LOGIN_ROUTE} component={Nothing} />
      <Root.Screen name={MAIN_ROUTE} component={Nothing} />
      <Root.Screen name={ADMIN_ADD_ROUTE} component={Form} />
    </Root.Navigator>
  </NavigationContainer>
);

type OpenState = { routes: readonly { name: string; state?: OpenState }[] };
/**
 * A route with a nested state becomes an array, its own name first and then what is open inside
 * it.
 */
const listOpen = ({ routes }: OpenState): unknown[] =>
  routes.map(({ name, state }) => (state ? [name, ...listOpen(state)] : name));
const open = () => listOpen(navigationRef.getRootState() as OpenState);

// React Navigation logs an error when an unmounted container ref is used; the isReady checks in
// the helpers prevent that.
test('without a mounted container nothing happens', () => {
  const complaint = jest.spyOn(console, 'error');
  navigate(MAIN_ROUTE);
  goBack();
  dispatch(mainRouteNavigationAction);
  expect(complaint).not.toHaveBeenCalled();
});

// This is tested by the type check: an expected error that does not occur is itself an error.
test('the compiler refuses what a page does not take', () => {
  // @ts-expect-error: misspelt
  navigate(AVAIL_JOB_ROUTE, { vacancyID: '1' });
  // @ts-expect-error: of a wrong kind
  navigate(AVAIL_JOB_ROUTE, { vacancyId: 1 });
  // @ts-expect-error: missing
  navigate(AVAIL_JOB_ROUTE);
  // @ts-expect-error: missing on the way through another page
  navigate(ASSIGNMENTS_ROUTE, { screen: AVAIL_JOB_ROUTE });
  // @ts-expect-error: given to a page that takes nothing
  navigate(MAIN_ROUTE, { vacancyId: '1' });
});

test('navigating to an open screen returns to it, also inside a page', () => {
  render(<Router />);
  act(() => navigate(ADMIN_ADD_ROUTE, { screen: CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE }));
  act(() => navigate(CREATE_ABSENCE_FORM_ROUTE));
  expect(open()).toEqual([
    LOGIN_ROUTE,
    [ADMIN_ADD_ROUTE, CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE, CREATE_ABSENCE_FORM_ROUTE],
  ]);

  // The list lies below the form in the same stack, so the form closes instead of a second list
  // opening.
  act(() => screenNavigation.navigate(CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE));
  expect(open()).toEqual([LOGIN_ROUTE, [ADMIN_ADD_ROUTE, CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE]]);

  act(() => navigate(CREATE_ABSENCE_FORM_ROUTE));
  act(() => navigate(MAIN_ROUTE));
  // Closes on two levels at once: MAIN_ROUTE above the page at the root, and the form above the
  // list inside it.
  act(() => navigate(ADMIN_ADD_ROUTE, { screen: CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE }));
  expect(open()).toEqual([LOGIN_ROUTE, [ADMIN_ADD_ROUTE, CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE]]);

  // The list is the first screen of its stack, so going back closes the whole page.
  act(() => goBack());
  expect(open()).toEqual([LOGIN_ROUTE]);
});

test('a reset from deep inside leaves one route at the root', () => {
  render(<Router />);
  act(() => navigate(ADMIN_ADD_ROUTE, { screen: CREATE_ABSENCE_FORM_ROUTE }));
  act(() => dispatch(mainRouteNavigationAction));
  // The second reset starts from the main route itself and must not add another.
  act(() => dispatch(mainRouteNavigationAction));
  expect(open()).toEqual([MAIN_ROUTE]);
});
