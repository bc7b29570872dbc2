/*
 * Puts a form wrapped by `renderOnlyWhenFocused` into a real navigator and presses back to see who
 * hears it: the form in front, the navigator once another screen covers it, or a listener added
 * later. `onBack` is shared by both tests, so the second one clears its calls first.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import { navigate, navigationRef } from '#/core/routes/navigationRef';
import { EDIT_PROFILE_ROUTE } from '#/core/routes/routeNames';
import { onBackPress, pressBack } from '#/device/backButton/index.web';
import { HeaderBackButton } from '../ios/HeaderBackButton';
import { renderOnlyWhenFocused } from './renderOnlyWhenFocused';
import { useOnBackAndroid } from './useOnBackAndroid';

const onBack = jest.fn();

const Form = () => {
  const [text, setText] = useState('');
  // The text goes along with the call, which shows whether the listener sees the latest state or
  // that of the first drawing.
  useOnBackAndroid({ cb: () => onBack(text) });
  return <TextInput placeholder="Reason" value={text} onChangeText={setText} />;
};
const Detail = () => (
  <>
    <Text>Detail</Text>
    <HeaderBackButton />
  </>
);
const FocusedForm = renderOnlyWhenFocused(Form);
const { Navigator, Screen } = createNativeStackNavigator();

test('a screen exists and hears the back button only while it is in front, and starts afresh on return', () => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Navigator screenOptions={{ headerShown: false }}>
        <Screen name="Form" component={FocusedForm} />
        <Screen name={EDIT_PROFILE_ROUTE} component={Detail} />
      </Navigator>
    </NavigationContainer>,
  );
  fireEvent.changeText(screen.getByPlaceholderText('Reason'), 'Doctor');
  pressBack();
  expect(onBack).toHaveBeenCalledTimes(1);

  act(() => navigate(EDIT_PROFILE_ROUTE));
  screen.getByText('Detail');
  expect(screen.queryByPlaceholderText('Reason', { includeHiddenElements: true })).not.toBeOnTheScreen();
  // Covered, the form is unmounted and its listener gone, so this press closes the detail page and
  // `onBack` stays at one call.
  act(() => pressBack());
  expect(onBack).toHaveBeenCalledTimes(1);
  // This is a new `Form` with new state: 'Doctor' went with the old one.
  expect(screen.getByPlaceholderText('Reason').props.value).toBe('');

  act(() => navigate(EDIT_PROFILE_ROUTE));
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  screen.getByPlaceholderText('Reason');
  pressBack();
  expect(onBack).toHaveBeenCalledTimes(2);
});

test('a drawer that opened over a page keeps the back button when the page is drawn again', () => {
  render(
    <NavigationContainer>
      <Navigator>
        <Screen name="Form" component={FocusedForm} />
      </Navigator>
    </NavigationContainer>,
  );
  onBack.mockClear();
  const closeDrawer = jest.fn();
  const stopListening = onBackPress(closeDrawer);
  // Typing draws the form again with a new `cb`. If that made it listen anew, it would come after
  // `closeDrawer` and take the press from it.
  fireEvent.changeText(screen.getByPlaceholderText('Reason'), 'Doctor');
  pressBack();
  expect(closeDrawer).toHaveBeenCalledTimes(1);
  expect(onBack).not.toHaveBeenCalled();

  stopListening();
  pressBack();
  // The listener is still the one from when the screen came in front, but its effect event calls
  // the newest `cb`, hence 'Doctor' and not ''.
  expect(onBack).toHaveBeenCalledWith('Doctor');
});
