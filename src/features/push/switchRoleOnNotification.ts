import type { Action, Store } from 'redux';
import type { UserInterfaceType } from '#/core/constants/interface';
import { selectOrgUserAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import type { PushMessage } from '#/device/push';

/** Has the person work in the role that a message is for. Answers whether they hold it. */
export const switchRoleOnNotification =
  ({ getState, dispatch }: Pick<Store<Pick<RootState, 'user'>, Action>, 'getState' | 'dispatch'>) =>
  (role: UserInterfaceType, { data }: Pick<PushMessage, 'data'>) => {
    const { interfaceType, availableInterfaceTypes, availableAdminOrgUsers } = getState().user;
    if (interfaceType === role) return true;
    if (!availableInterfaceTypes.includes(role)) return false;
    dispatch(userChangedRole());
    const orgUser = data?.OrgId && availableAdminOrgUsers.find(({ organization }) => organization?.id === data.OrgId);
    if (orgUser) dispatch(selectOrgUserAction(orgUser));
    dispatch(updateUserInterfaceTypeAction(role));
    return true;
  };
