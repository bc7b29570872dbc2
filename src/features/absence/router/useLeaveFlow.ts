import { MAIN_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';

/** Leaves the absence: to the page from which it was opened, or else to the first one. */
export function useLeaveFlow() {
  const host = useTypedNavigation();
  const root = useRootNavigation();
  return () => {
    if (host.canGoBack()) host.goBack();
    else root.reset({ index: 0, routes: [{ name: MAIN_ROUTE }] });
  };
}

/** The navigation of the outermost navigator. */
function useRootNavigation() {
  let root: Pick<ReturnType<typeof useTypedNavigation>, 'getParent' | 'reset'> = useTypedNavigation();
  for (let parent = root.getParent(); parent; parent = parent.getParent()) root = parent;
  return root;
}
