/*
 * Registers the app's root component under the configured name, without any condition.
 */
import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';
import { settings } from '#/core/settings';

export const register = (App: ComponentType) => AppRegistry.registerComponent(settings.APP_NAME, () => App);
