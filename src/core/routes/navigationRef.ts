import { createNavigationContainerRef, type NavigationAction, type ParamListBase } from '@react-navigation/native';
import { returnTo } from './returnTo';

/** The root navigation container, for code that has no screen of its own. Empty until a router has mounted it. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

export function navigate(name: string, params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(returnTo(name, params));
}

export function goBack() {
  if (navigationRef.isReady()) navigationRef.goBack();
}

export function dispatch(action: NavigationAction) {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
}
