import { use } from 'react';
import { useUserInterfaceType } from '#/core/access/useCanDo';
import { USER_ROLES_OPTS } from '#/core/constants/forms';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigate } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE } from '#/core/routes/routeNames';
import { UserContext } from '#/core/session/contexts';
import { selectOrgUserAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';

/** The roles and organisations between which the signed-in person can switch. */
export function useRoles() {
  const dispatch = useAppDispatch();
  const role = useUserInterfaceType();
  const available = useAppSelector((state) => state.user.availableInterfaceTypes);
  const storedMemberships = useAppSelector((state) => state.user.availableAdminOrgUsers);
  // After a start without the server, the stored ones are all that is known.
  const adminMemberships = use(UserContext)?.orgUsers?.filter((orgUser) => orgUser?.isAdmin) ?? storedMemberships;
  return {
    role,
    options: USER_ROLES_OPTS.filter(({ value }) => available.includes(value)),
    canSwitchRole: available.length > 1,
    canSwitchOrganisation: role === UserInterfaceType.ADMIN_TYPE && adminMemberships.length > 1,

    /** An administrator works in one organisation at a time, and chooses among several; everybody else in all. */
    selectMembershipFor: (newRole: UserInterfaceType) => {
      if (newRole !== UserInterfaceType.ADMIN_TYPE) dispatch(selectOrgUserAction(null));
      else if (adminMemberships.length > 1) navigate(ADMIN_SELECT_ORG_USER_ROUTE);
      else dispatch(selectOrgUserAction(adminMemberships[0] ?? null));
    },
  };
}
