/*
 * Renders the Android header against a real store and checks which buttons it offers, where the
 * bell leads and that its height is recorded. Navigation and the unread count are mocked, so no
 * navigator has to be mounted.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { navigate } from '#/core/routes/navigationRef';
import { startPhone } from '#testing/startPhone';
import { PageHeader } from './PageHeader';

// The mocks only record calls, so pressing the bell is checked by its arguments and not by a
// change of page.
jest.mock('#/core/routes/navigationRef', () => ({ dispatch: jest.fn(), navigate: jest.fn() }));
// The fixed count of 3 is what puts "3 unread" into the expected bell label.
jest.mock('#/core/unread/useUnreadNotificationCount', () => ({ useUnreadNotificationCount: () => 3 }));

/**
 * Starts as a substitute with a known role, since without one the bell wouldn't appear. The store
 * is returned for tests that look at what the header dispatched.
 */
function show(props?: Partial<ComponentProps<typeof PageHeader>>, isSysAdmin = false) {
  const userAccess = { permissionsByOrg: [], isSysAdmin };
  const { store } = startPhone({ stored: { user: { interfaceType: 'SUBSTITUTE_TYPE', userAccess } } });
  render(
    <Provider store={store}>
      <PageHeader title="Schools" {...props} />
    </Provider>,
  );
  return store;
}

// The names are compared as a whole list, from left to right, so an extra button or a changed
// order fails as well. An empty `menuOpts` must act like a missing one.
test.each([
  ['the menu and the bell', {}, ['Menu', 'Notifications, 3 unread']],
  ['the way back', { goBack: () => {}, hideBell: true }, ['Back']],
  ['more options', { menuOpts: [{ text: 'Hide', handler: () => {} }], hideBell: true }, ['Menu', 'More options']],
  ['no options', { menuOpts: [], hideBell: true }, ['Menu']],
])('offers %s', (_, props, names) => {
  show(props);
  expect(screen.getAllByRole('button').map((button) => button.props.accessibilityLabel)).toEqual(names);
});

test("the bell opens the role's notifications", () => {
  show();
  fireEvent.press(screen.getByRole('button', { name: /Notifications/ }));
  expect(navigate).toHaveBeenCalledWith('NOTIFICATIONS_ROUTE_SUB', { screen: 'NOTIFICATIONS_LIST_ROUTE' });
});

// The role is still that of a substitute here, so it is the administrator flag alone that removes
// the bell.
test('a system administrator has no notifications page, and no bell', () => {
  show({}, true);
  expect(screen.queryByRole('button', { name: /Notifications/ })).not.toBeOnTheScreen();
});

// Nothing is measured in a test, so the layout event is fired by hand. It is aimed at the title
// and climbs to the band, the nearest parent with a layout handler.
test('says how high it is', () => {
  const store = show();
  fireEvent(screen.getByRole('header'), 'layout', { nativeEvent: { layout: { height: 104 } } });
  expect(store.getState().headerHeight).toBe(104);
});
