import { useEffect } from 'react';
import type { UserProfile } from '#/core/session/user';
import { updateAdminOrgUsersList } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';

/** Keeps the organisations among which an opened notification finds its own. A stored list stays until sign-out. */
export function useStoreAdminMemberships(user?: UserProfile) {
  const dispatch = useAppDispatch();
  const isStored = useAppSelector((state) => state.user.availableAdminOrgUsers.length > 0);
  useEffect(() => {
    if (isStored) return;
    const memberships =
      user?.orgUsers?.filter((orgUser) => orgUser !== null).filter((orgUser) => orgUser.isAdmin) ?? [];
    if (memberships.length > 0) dispatch(updateAdminOrgUsersList(memberships));
  }, [user, isStored, dispatch]);
}
