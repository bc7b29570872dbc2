/*
 * Drives `notify` and `notifyGqlError` against a drawn banner view and checks on the screen how
 * long a message stays, what closes it and what it outlives. The view reaches `DropDownHolder`
 * through its ref, so a test has to render a root before a message can show. Time stands still
 * unless `pass` moves it, inside `act`, so that what the timers change is drawn before the next
 * check.
 */
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigationRef } from '#/core/routes/navigationRef';
import { DropDownComponent } from './banners/DropDownComponent';
import { ModalWindow } from './modals/ModalWindow';
import { DropDownHolder, notify, notifyGqlError } from './notify';

const insets = { top: 0, left: 0, right: 0, bottom: 0 };
/**
 * With metrics given, the provider draws its children at once instead of waiting for the phone to
 * measure.
 */
const drawRoot = (isAsking = false) => (
  <SafeAreaProvider initialMetrics={{ insets, frame: { x: 0, y: 0, width: 375, height: 812 } }}>
    <DropDownComponent ref={DropDownHolder.setDropDown} />
    <ModalWindow label="Notice" visible={isAsking} testID="dialog" />
  </SafeAreaProvider>
);
const root = drawRoot();
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a message shows for four seconds, the next one in its place for four of its own', () => {
  render(root);
  act(() => notify({ alertType: 'success', title: 'Saved' }));
  pass(3000);
  act(() => notifyGqlError({ message: 'GraphQL error: No longer available' }));
  expect(screen.queryByText('Saved')).not.toBeOnTheScreen();

  // The first message's time would run out 1000 ms into this one. Still being there after 3999 ms
  // shows that the count began anew.
  pass(3999);
  screen.getByText('No longer available');
  pass(1);
  expect(screen.queryByText('No longer available')).not.toBeOnTheScreen();
});

test('a press closes it', () => {
  render(root);
  act(() => notify({ alertType: 'info', title: 'New assignment' }));
  fireEvent.press(screen.getByRole('alert'));
  expect(screen.queryByText('New assignment')).not.toBeOnTheScreen();
});

test('a message shows over an open dialog, and stays when the dialog goes', () => {
  const { rerender } = render(drawRoot(true));
  act(() => notify({ alertType: 'error', title: 'No longer available' }));
  // Looking within the dialog matters: a banner on the page behind it would be found by `screen`
  // as well.
  within(screen.getByTestId('dialog')).getByText('No longer available');
  rerender(drawRoot(false));
  pass(1000);
  expect(screen.queryByTestId('dialog')).not.toBeOnTheScreen();
  screen.getByText('No longer available');
});

const Stack = createNativeStackNavigator<ParamListBase>();

test.each([
  ['a message that was read goes with its page', 2000, false],
  ['what a page says as it closes stays on the next one', 0, true],
])('%s', (_, readMs, stays) => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="job" component={View} />
        <Stack.Screen name="schedule" component={View} />
      </Stack.Navigator>
      {root}
    </NavigationContainer>,
  );
  act(() => notify({ alertType: 'error', title: 'No longer available' }));
  pass(readMs);
  // New params change the navigation state but not the page, so the message has to survive this in
  // both rows.
  act(() => navigationRef.setParams({ day: 1 }));
  screen.getByText('No longer available');
  act(() => navigationRef.navigate('schedule'));
  expect(screen.queryByText('No longer available') !== null).toBe(stays);
});

test('without a root there is nobody to tell, before and after', () => {
  // The holder is still empty, so the message is dropped rather than kept for the root that comes
  // next.
  notify({ alertType: 'error', title: 'Too early' });
  const { unmount } = render(root);
  expect(screen.queryByText('Too early')).not.toBeOnTheScreen();
  unmount();
  expect(() => notify({ alertType: 'error', title: 'Too late' })).not.toThrow();
});
