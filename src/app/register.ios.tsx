import { type ComponentType, useSyncExternalStore } from 'react';
import { AppRegistry, AppState } from 'react-native';
import { settings } from '#/core/settings';

let wasOpened = false;
const isOpened = () => {
  wasOpened ||= AppState.currentState !== 'background';
  return wasOpened;
};
const subscribe = (onChange: () => void) => {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
};

/** A push message may wake the app in the background: nothing is drawn, nor asked for it, until somebody opens it. */
export const register = (App: ComponentType) => {
  const Root = () => (useSyncExternalStore(subscribe, isOpened) ? <App /> : null);
  AppRegistry.registerComponent(settings.APP_NAME, () => Root);
};
