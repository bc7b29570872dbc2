import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { dispatch, goBack, navigate, navigationRef } from './navigationRef';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE, LOGIN_ROUTE, MAIN_ROUTE, mainRouteNavigationAction } from './routeNames';
import { useTypedNavigation } from './useTypedNavigation';

const Root = createNativeStackNavigator();
const Page = createNativeStackNavigator();
let screenNavigation: ReturnType<typeof useTypedNavigation>;

const Nothing = () => null;
const Detail = () => {
  screenNavigation = useTypedNavigation();
  return null;
};
const Form = () => (
  <Page.Navigator>
    <Page.Screen name="List" component={Nothing} />
    <Page.Screen name="Detail" component={Detail} />
  </Page.Navigator>
);
const Router = () => (
  <NavigationContainer ref={navigationRef}>
    <Root.Navigator>
      <Root.Screen name={LOGIN_ROUTE} component={Nothing} />
      <Root.Screen name={MAIN_ROUTE} component={Nothing} />
      <Root.Screen name={ABSENCE_CREATE_EDIT_FORM_ROUTE} component={Form} />
    </Root.Navigator>
  </NavigationContainer>
);

type OpenState = { routes: readonly { name: string; state?: OpenState }[] };
const listOpen = ({ routes }: OpenState): unknown[] =>
  routes.map(({ name, state }) => (state ? [name, ...listOpen(state)] : name));
const open = () => listOpen(navigationRef.getRootState() as OpenState);

test('without a mounted container nothing happens', () => {
  const complaint = jest.spyOn(console, 'error');
  navigate(MAIN_ROUTE);
  goBack();
  dispatch(mainRouteNavigationAction);
  expect(complaint).not.toHaveBeenCalled();
});

test('navigating to an open screen returns to it, also inside a page', () => {
  render(<Router />);
  act(() => navigate(ABSENCE_CREATE_EDIT_FORM_ROUTE, { screen: 'List' }));
  act(() => navigate('Detail'));
  expect(open()).toEqual([LOGIN_ROUTE, [ABSENCE_CREATE_EDIT_FORM_ROUTE, 'List', 'Detail']]);

  act(() => screenNavigation.navigate('List'));
  expect(open()).toEqual([LOGIN_ROUTE, [ABSENCE_CREATE_EDIT_FORM_ROUTE, 'List']]);

  act(() => navigate('Detail'));
  act(() => navigate(MAIN_ROUTE));
  act(() => navigate(ABSENCE_CREATE_EDIT_FORM_ROUTE, { screen: 'List' }));
  expect(open()).toEqual([LOGIN_ROUTE, [ABSENCE_CREATE_EDIT_FORM_ROUTE, 'List']]);

  act(() => goBack());
  expect(open()).toEqual([LOGIN_ROUTE]);
});

test('a reset from deep inside leaves one route at the root', () => {
  render(<Router />);
  act(() => navigate(ABSENCE_CREATE_EDIT_FORM_ROUTE, { screen: 'Detail' }));
  act(() => dispatch(mainRouteNavigationAction));
  act(() => dispatch(mainRouteNavigationAction));
  expect(open()).toEqual([MAIN_ROUTE]);
});
