import { createNavigationContainerRef, type NavigationAction, type ParamListBase } from '@react-navigation/native';
import { navigateBy } from './returnTo';

/** The root navigation container, for code that has no screen of its own. Empty until a router has mounted it. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

export function dispatch(action: NavigationAction) {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
}

export const navigate = navigateBy(dispatch);

export function goBack() {
  if (navigationRef.isReady()) navigationRef.goBack();
}
