/*
 * Registers a nearly empty app, a page with a text and a field, inside the providers for gestures,
 * safe areas, queries, state and navigation. Its start shows what these libraries cost before any
 * screen of substance is added. A provider left out here would make that cost look smaller.
 */
import 'expo';
import 'react-native-gesture-handler';
import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Text, TextInput } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';

/**
 * The empty link answers no query, so nothing here waits for a network.
 */
const client = new ApolloClient({ cache: new InMemoryCache(), link: ApolloLink.empty() });
/**
 * The reducer ignores every action, so the store holds no data.
 */
const store = createStore(() => ({}));
const Stack = createNativeStackNavigator();

const Page = () => (
  <>
    <Text>Hello</Text>
    <TextInput placeholder="Email" />
  </>
);

/** The stack that the app stands on, with one field on one page: no app of it can start faster. */
registerRootComponent(() => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <SafeAreaProvider>
      <ApolloProvider client={client}>
        <Provider store={store}>
          <NavigationContainer>
            <Stack.Navigator>
              <Stack.Screen name="Page" component={Page} />
            </Stack.Navigator>
          </NavigationContainer>
        </Provider>
      </ApolloProvider>
    </SafeAreaProvider>
  </GestureHandlerRootView>
));
