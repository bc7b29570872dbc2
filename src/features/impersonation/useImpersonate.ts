import { useGetMyUserAccessLazyQuery } from '#/core/access/operations.generated';
import { toUserAccess } from '#/core/access/permissions';
import { errorText } from '#/core/api/errors';
import { dispatch as navigationDispatch } from '#/core/routes/navigationRef';
import { mainRouteNavigationAction } from '#/core/routes/routeNames';
import { stopWaiting } from '#/core/routes/whenPageIsThere';
import type { Me } from '#/core/session/person';
import { leaveWork } from '#/core/session/unsavedWork';
import {
  populateImpersonatedUserData,
  resetActingUserId,
  setActingUserId,
  updateUserAccessAction,
} from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { useIsMounted } from '#/ui/useIsMounted';

/**
 * Starts to act as another user. The server is asked for that person first: the app then opens with their pages, and
 * nothing changes for an id that nobody has.
 */
export function useImpersonate(close: () => void) {
  const [findPerson, { isLoading, isDone, data, error }] = useGetMyUserAccessLazyQuery({ fetchPolicy: 'no-cache' });
  const isMounted = useIsMounted();

  const { dispatch, getState } = useAppStore();
  /** Whatever is open, or waits to be, belongs to whoever is acted as now. */
  const leave = (go: () => void) =>
    leaveWork(getState(), () => {
      stopWaiting();
      close();
      go();
    });
  const start = (userId: number, me?: Me) =>
    leave(() => {
      dispatch(setActingUserId(userId));
      if (me?.user) {
        dispatch(updateUserAccessAction(toUserAccess(me)));
        dispatch(populateImpersonatedUserData(me.user));
      }
      navigationDispatch(mainRouteNavigationAction);
    });

  let problem: string | undefined;
  if (error) problem = errorText(error);
  else if (isDone && !data.userAccess?.me?.user) problem = 'There is no user with this ID.';

  return {
    isLoading,
    problem,
    stop: () => leave(() => dispatch(resetActingUserId())),
    impersonate: async (userId: number) => {
      // The id 0 stands for nobody: there is no person to look for.
      if (userId === 0) return start(userId);
      const answer = await findPerson(
        { now: toISODateString(new Date()) },
        // The same question for the administrator may be under way.
        { headers: { vmActingUserId: String(userId) }, queryDeduplication: false },
      );
      const me = answer.data?.userAccess?.me;
      if (!answer.isError && me?.user && isMounted.current) start(userId, me);
    },
  };
}
