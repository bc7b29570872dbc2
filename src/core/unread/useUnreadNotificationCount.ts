import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { useGetUnreadNotificationCountQuery } from './operations.generated';

const POLL_MS = 60_000;
let lastPollAt = 0;

/** Several headers show the count: one of them asks, and all hear the answer. */
function hasJustPolled() {
  const now = Date.now();
  if (now - lastPollAt < POLL_MS * 0.9) return true;
  lastPollAt = now;
  return false;
}

/** An administrator's count is that of the selected organisation, everybody else's that of all. */
export function useUnreadNotificationCount() {
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.refreshToken));
  const orgId = useAppSelector(({ user }) =>
    user.interfaceType === UserInterfaceType.ADMIN_TYPE ? user.selectedOrgUser?.orgId : undefined,
  );
  const { data } = useGetUnreadNotificationCountQuery({
    variables: { orgId },
    skip: !isSignedIn,
    pollInterval: POLL_MS,
    skipPollAttempt: hasJustPolled,
  });
  return data?.inAppNotification?.unreadNotificationCount ?? undefined;
}
