import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { renderOnlyWhenFocused } from './renderOnlyWhenFocused';

/** A page that is one screen, under a route of its own. Left, it forgets what it held. */
export const createSingleScreenStack = (initialRouteName: string, component: ComponentType) =>
  createNativeStackNavigator({
    screenOptions: { headerShown: false, gestureEnabled: false },
    screens: { [initialRouteName]: renderOnlyWhenFocused(component) },
  }).getComponent();
