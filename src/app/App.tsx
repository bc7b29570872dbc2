import { ApolloProvider } from '@apollo/client/react';
import { preventAutoHideAsync } from 'expo-splash-screen';
import { LogBox } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { logoutAction, setSigningOut } from '#/core/store/actions';
import { PersistGate } from '#/core/store/PersistGate';
import { MonitoringProvider } from '#/device/monitoring';
import { leavePhone } from '#/features/signIn';
import { AppRouter } from '#/shell/AppRouter';
import { DropDownComponent } from '#/ui/banners/DropDownComponent';
import { AlertHost } from '#/ui/modals/AlertHost';
import { DropDownHolder } from '#/ui/notify';
import { HeaderContextProvider } from '#/ui/page/headerValue';
import { client, persistor, store } from './start';
import { VMErrorBoundary } from './VMErrorBoundary';

LogBox.ignoreAllLogs();
// The router hides it, once there is something to see.
void preventAutoHideAsync();

export const App = () => (
  <MonitoringProvider>
    <SafeAreaProvider>
      <VMErrorBoundary getLoginEmail={getLoginEmail} onSignInAgain={signInAgain}>
        <DropDownComponent ref={DropDownHolder.setDropDown} />
        <ApolloProvider client={client}>
          <Provider store={store}>
            <PersistGate persistor={persistor}>
              <HeaderContextProvider>
                <AppRouter />
              </HeaderContextProvider>
            </PersistGate>
          </Provider>
        </ApolloProvider>
      </VMErrorBoundary>
      <AlertHost />
    </SafeAreaProvider>
  </MonitoringProvider>
);

const getLoginEmail = () => store.getState().user.user?.loginEmail;

/** After a crash the app begins by signing out. */
function signInAgain() {
  const state = store.getState();
  const { credentials, refreshToken, isSigningOut } = state.auth;
  if (refreshToken && !isSigningOut) return store.dispatch(setSigningOut(true));
  // It has crashed once more, or before anybody signed in: what the phone has stored may be at fault, and must not come
  // back for ever.
  void client.clearStore();
  if (credentials) void leavePhone(state);
  store.dispatch(logoutAction());
  return persistor.flush();
}
