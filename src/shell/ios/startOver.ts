import type { NavigationState } from '@react-navigation/native';
import { popToFirst } from '../openPage';

/** Returns to the first of a page's steps. They lie in the page's first screen. */
export function startOver(pages: NavigationState, name: string) {
  const page = pages.routes.find((route) => route.name === name);
  popToFirst(page?.state?.routes[0]?.state);
}
