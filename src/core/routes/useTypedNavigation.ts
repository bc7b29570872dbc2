import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useMemo } from 'react';
import { navigateBy } from './returnTo';
import type { To } from './routeParams';

type LibraryNavigation = NativeStackNavigationProp<ParamListBase>;
/** These would take any name and any parameters. */
type Unchecked =
  'navigate' | 'navigateDeprecated' | 'preload' | 'push' | 'replace' | 'popTo' | 'setParams' | 'replaceParams';
type Navigation = Omit<LibraryNavigation, Unchecked> & { navigate: To<void> };

/** The navigation of the screen that asks. Its `navigate` returns to a screen that is already open below. */
export function useTypedNavigation(): Navigation {
  const navigation = useNavigation<LibraryNavigation>();
  // Effects depend on it, so it is the same as long as the library's own is.
  return useMemo(() => ({ ...navigation, navigate: navigateBy(navigation.dispatch) }), [navigation]);
}
