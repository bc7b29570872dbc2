import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useMemo } from 'react';
import { returnTo } from './returnTo';

type LibraryNavigation = NativeStackNavigationProp<ParamListBase>;
type Navigation = Omit<LibraryNavigation, 'navigate'> & { navigate(name: string, params?: object): void };

/** The navigation of the screen that asks. Its `navigate` returns to a screen that is already open below. */
export function useTypedNavigation(): Navigation {
  const navigation = useNavigation<LibraryNavigation>();
  // Effects depend on it, so it is the same as long as the library's own is.
  return useMemo(
    () => ({
      ...navigation,
      navigate: (name: string, params?: object) => navigation.dispatch(returnTo(name, params)),
    }),
    [navigation],
  );
}
