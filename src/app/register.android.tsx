import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';
import { settings } from '#/core/settings';

/** A push message may wake the app without a screen: then there is nothing to draw. */
export const register = (App: ComponentType) => {
  const HeadlessCheck = ({ isHeadless }: { isHeadless?: boolean }) => (isHeadless ? null : <App />);
  AppRegistry.registerComponent(settings.APP_NAME, () => HeadlessCheck);
};
