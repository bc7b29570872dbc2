import { useSyncExternalStore } from 'react';
import { navigationRef } from './navigationRef';
import type { RouteName } from './routeParams';
import { useTypedNavigation } from './useTypedNavigation';

const watchPages = (callBack: () => void) => navigationRef.addListener('state', callBack);

/** Whether there is such a page in the person's role: not everybody may use a kiosk, or see timesheets. */
export function useHasPage(page: RouteName) {
  const navigation = useTypedNavigation();
  return useSyncExternalStore(watchPages, () => {
    let one: Pick<typeof navigation, 'getState' | 'getParent'> | undefined = navigation;
    while (one) {
      if (one.getState()?.routeNames.includes(page)) return true;
      one = one.getParent();
    }
    return false;
  });
}
