import { useRoute } from '@react-navigation/native';
import type { RouteParams } from './routeParams';

const none = {};

/** What the page was opened with. It is asked under the page's own name, or the names of all pages that it stands for. */
export function useRouteParams<Name extends keyof RouteParams>(...names: Name[]): RouteParams[Name] {
  const { name, params } = useRoute();
  if (__DEV__ && !names.some((one) => one === name)) {
    throw new Error(`The page ${name} reads the parameters of ${names.join(' or ')}.`);
  }
  return (params ?? none) as RouteParams[Name];
}
