/*
 * Draws the gallery for one topic on the same store and client as the app, with the banner and
 * alert hosts that its pieces may call for. Unlike the app's root it has no `PersistGate` and no
 * error boundary, and it brings a navigation container of its own.
 */
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { DropDownComponent } from '#/ui/banners/DropDownComponent';
import { Gallery } from '#/ui/gallery/Gallery';
import { AlertHost } from '#/ui/modals/AlertHost';
import { DropDownHolder } from '#/ui/notify';
import { client, store } from './start';

export const GalleryApp = ({ topic }: { topic: string }) => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <SafeAreaProvider>
      <DropDownComponent ref={DropDownHolder.setDropDown} />
      <ApolloProvider client={client}>
        <Provider store={store}>
          <NavigationContainer>
            <Gallery topic={topic} />
          </NavigationContainer>
        </Provider>
      </ApolloProvider>
      <AlertHost />
    </SafeAreaProvider>
  </GestureHandlerRootView>
);
