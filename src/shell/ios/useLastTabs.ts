import { use } from 'react';
import { useUserAccess, useUserInterfaceType } from '#/core/access/useCanDo';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector } from '#/core/store/rootState';

/** Whether the server has said what the person may do. */
export function useIsAnswered() {
  const user = use(UserContext);
  return useUserAccess() !== null && user !== undefined;
}

/** The routes of the last session's tabs, as long as there is nothing newer to go by. */
export function useLastTabs() {
  const isAnswered = useIsAnswered();
  const role = useUserInterfaceType();
  const last = useAppSelector(({ lastTabs }) => lastTabs);
  return !isAnswered && last.role && last.role === role ? last.routes : undefined;
}
