import { useEffect } from 'react';
import type { UserProfile } from '#/core/session/person';
import { updateAdminOrgUsersList } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';

/** Keeps the organisations among which an opened notification finds its own. A stored list stays until sign-out. */
export function useStoreAdminMemberships(user?: UserProfile) {
  const { dispatch, getState } = useAppStore();
  // Only a new answer counts: when the list is emptied for the next person, `user` is still the last one.
  useEffect(() => {
    if (getState().user.availableAdminOrgUsers.length > 0) return;
    const memberships =
      user?.orgUsers?.filter((orgUser) => orgUser !== null).filter((orgUser) => orgUser.isAdmin) ?? [];
    if (memberships.length > 0) dispatch(updateAdminOrgUsersList(memberships));
  }, [user, dispatch, getState]);
}
