import { useEffect } from 'react';
import type { GetMyUserAccessQuery } from '#/core/access/operations.generated';
import { useAppStore } from '#/core/store/rootState';
import { setMonitoredUser } from '#/device/monitoring';

/** Tells the monitoring service who is signed in; another choice of organisation alone is no news to it. */
export function useDataDogContext(data: GetMyUserAccessQuery | undefined) {
  const store = useAppStore();
  const user = data?.userAccess?.me?.user;
  useEffect(() => {
    if (!user) return;
    const orgId = store.getState().user.selectedOrgUser?.orgId;
    setMonitoredUser({ id: user.id, email: user.loginEmail ?? undefined, extraInfo: { orgId } });
  }, [user, store]);
}
