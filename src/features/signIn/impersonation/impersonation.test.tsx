import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { isIos } from '#/core/platform';
import { dispatch } from '#/core/routes/navigationRef';
import { mainRouteNavigationAction } from '#/core/routes/routeNames';
import { startSignIn } from '../openSignIn';
import { AndroidImpersonationNavigationButton } from './AndroidImpersonationNavigationButton';
import { IosImpersonationNavigationButton } from './IosImpersonationNavigationButton';

jest.mock('#/core/routes/navigationRef', () => ({ dispatch: jest.fn() }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a system administrator acts as one user, then as another, then as nobody', () => {
  const { store } = startSignIn();
  const Row = isIos ? IosImpersonationNavigationButton : AndroidImpersonationNavigationButton;
  render(
    <Provider store={store}>
      <Row />
    </Provider>,
  );
  const actingUserId = () => store.getState().user.impersonation.actingUserId;
  const press = (text: string) => {
    fireEvent.press(screen.getByText(text));
    act(() => jest.advanceTimersByTime(1000));
  };
  const impersonate = (placeholder: string, text: string) => {
    press('Impersonation');
    press('Impersonate');
    fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
    press('Impersonate');
  };

  impersonate("Set impersonated user's ID (not org user ID)", 'x');
  expect(actingUserId()).toBeNull();
  fireEvent.changeText(screen.getByDisplayValue('x'), ' 12 ');
  press('Impersonate');
  expect(actingUserId()).toBe(12);
  expect(dispatch).toHaveBeenLastCalledWith(mainRouteNavigationAction);
  impersonate('Change impersonation... (current: 12)', '13');
  expect(actingUserId()).toBe(13);

  press('Impersonation');
  press('Stop Impersonating');
  expect(actingUserId()).toBeNull();
  expect(dispatch).toHaveBeenCalledTimes(2);
  press('Impersonation');
  expect(screen.queryByText('Stop Impersonating')).toBeNull();
});
