import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import { selectOrgUserAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import type { PushMessage } from '#/device/push';

/**
 * Has the person work in the role that a message is for, and in the organisation that it is about, where they administer
 * that. Answers whether they hold the role.
 */
export const switchRoleOnNotification =
  ({ getState, dispatch }: Pick<Store<Pick<RootState, 'user'>, Action>, 'getState' | 'dispatch'>) =>
  (role: UserInterfaceType, { data }: Pick<PushMessage, 'data'>) => {
    const { interfaceType, availableInterfaceTypes, availableAdminOrgUsers, selectedOrgUser } = getState().user;
    if (interfaceType !== role && !availableInterfaceTypes.includes(role)) return false;
    let orgUser = data?.OrgId && availableAdminOrgUsers.find(({ organization }) => organization?.id === data.OrgId);
    // Without an organisation an administrator has no pages.
    if (!orgUser && role === UserInterfaceType.ADMIN_TYPE && !selectedOrgUser?.isAdmin) {
      orgUser = availableAdminOrgUsers[0];
    }
    if (orgUser && orgUser.id !== selectedOrgUser?.id) dispatch(selectOrgUserAction(orgUser));
    if (interfaceType !== role) dispatch(updateUserInterfaceTypeAction(role));
    return true;
  };
