import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { useGetUnreadNotificationCountQuery } from './operations.generated';

const POLL_MS = 60_000;
let lastPollAt = Number.NEGATIVE_INFINITY;

/** Several headers show the count: one of them asks, and all hear the answer. */
function hasJustPolled() {
  const now = performance.now();
  if (now - lastPollAt < POLL_MS * 0.9) return true;
  lastPollAt = now;
  return false;
}

/** An administrator's notifications are those of the selected organisation, everybody else's those of all. */
export const useInboxOrgId = () =>
  useAppSelector(({ user }) =>
    user.interfaceType === UserInterfaceType.ADMIN_TYPE ? user.selectedOrgUser?.orgId : undefined,
  );

export function useUnreadNotificationCount() {
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.refreshToken));
  const orgId = useInboxOrgId();
  const { data } = useGetUnreadNotificationCountQuery({
    variables: { orgId },
    skip: !isSignedIn,
    pollInterval: POLL_MS,
    skipPollAttempt: hasJustPolled,
  });
  return data?.inAppNotification?.unreadNotificationCount ?? undefined;
}
