import { ApolloProvider } from '@apollo/client/react';
import { preventAutoHideAsync } from 'expo-splash-screen';
import { useState } from 'react';
import { LogBox, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { HeaderContextProvider } from '#/core/session/headerValue';
import { logoutAction } from '#/core/store/actions';
import { PersistGate } from '#/core/store/PersistGate';
import { MonitoringProvider } from '#/device/monitoring';
import { leavePhone } from '#/features/signIn';
import { AppRouter } from '#/shell/AppRouter';
import { DropDownComponent } from '#/ui/DropDownComponent';
import { DropDownHolder } from '#/ui/notify';
import { AlertHost } from '#/ui/widgets/AlertHost';
import { AppModals } from './AppModals';
import { client, persistor, store } from './start';
import { VMErrorBoundary } from './VMErrorBoundary';

LogBox.ignoreAllLogs();
// The router hides it, once there is something to see.
void preventAutoHideAsync();

export function App() {
  /** The session that "Sign in again" has last been asked to end. */
  const [endingSession, setEndingSession] = useState<string>();

  const signInAgain = () => {
    const { refreshToken } = store.getState().auth;
    if (refreshToken !== endingSession) return setEndingSession(refreshToken);
    // It has crashed once more: what the phone has stored may be at fault, and must not come back for ever.
    void client.clearStore();
    void leavePhone(store.getState());
    store.dispatch(logoutAction());
    setEndingSession(undefined);
  };

  return (
    <MonitoringProvider>
      <GestureHandlerRootView style={styles.root}>
        <SafeAreaProvider>
          <VMErrorBoundary getSession={getSession} onSignInAgain={signInAgain}>
            <DropDownComponent ref={DropDownHolder.setDropDown} />
            <ApolloProvider client={client}>
              <Provider store={store}>
                <PersistGate persistor={persistor}>
                  <HeaderContextProvider>
                    <AppRouter firstRoute={endingSession ? LOGOUT_ROUTE : undefined} modals={<AppModals />} />
                  </HeaderContextProvider>
                </PersistGate>
              </Provider>
            </ApolloProvider>
          </VMErrorBoundary>
          <AlertHost />
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </MonitoringProvider>
  );
}

function getSession() {
  const { auth, user } = store.getState();
  return { isSignedIn: Boolean(auth.credentials), loginEmail: user.user?.loginEmail };
}

const styles = StyleSheet.create({ root: { flex: 1 } });
