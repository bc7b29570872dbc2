import { CommonActions } from '@react-navigation/native';
import { dispatch } from '#/core/routes/navigationRef';
import { MAIN_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';

/** Leaves the absence: to the page from which it was opened, or else to the first one. */
export function useLeaveFlow() {
  const host = useTypedNavigation();
  return () => {
    if (host.canGoBack()) host.goBack();
    else dispatch(CommonActions.reset({ index: 0, routes: [{ name: MAIN_ROUTE }] }));
  };
}
