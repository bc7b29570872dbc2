import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import { selectOrgUserAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import type { PushMessage } from '#/device/push';

/** Has the person work in the role that a message is for. Answers whether they hold it. */
export const switchRoleOnNotification =
  ({ getState, dispatch }: Pick<Store<Pick<RootState, 'user'>, Action>, 'getState' | 'dispatch'>) =>
  (role: UserInterfaceType, { data }: Pick<PushMessage, 'data'>) => {
    const { interfaceType, availableInterfaceTypes, availableAdminOrgUsers, selectedOrgUser } = getState().user;
    if (interfaceType === role) return true;
    if (!availableInterfaceTypes.includes(role)) return false;
    dispatch(userChangedRole());
    let orgUser = data?.OrgId && availableAdminOrgUsers.find(({ organization }) => organization?.id === data.OrgId);
    // An administrator works in one organisation, everybody else in all. In a wrong one the role has no pages.
    if (!orgUser && role === UserInterfaceType.ADMIN_TYPE) {
      orgUser = selectedOrgUser?.isAdmin ? selectedOrgUser : availableAdminOrgUsers[0];
    }
    dispatch(selectOrgUserAction(orgUser || null));
    dispatch(updateUserInterfaceTypeAction(role));
    return true;
  };
