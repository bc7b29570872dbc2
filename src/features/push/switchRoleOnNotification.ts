import { UserInterfaceType } from '#/core/constants/interface';
import { type SessionStore, workAs } from '#/core/session/workAs';
import type { PushMessage } from '#/device/push';

/**
 * Has the person work in the role that a message is for, and in the organisation that it is about, where they administer
 * that; then they arrive. Answers whether they hold the role.
 */
export const switchRoleOnNotification =
  (store: SessionStore) =>
  (role: UserInterfaceType, { data }: Pick<PushMessage, 'data'>, arrive?: () => void) => {
    const { availableInterfaceTypes, availableAdminOrgUsers, selectedOrgUser } = store.getState().user;
    if (!availableInterfaceTypes.includes(role)) return false;
    const administered = (id?: string | object) =>
      availableAdminOrgUsers.find(({ organization }) => organization?.id === id);
    // Without an organisation an administrator has no pages.
    const orgUser =
      administered(data?.OrgId) ?? administered(selectedOrgUser?.organization?.id) ?? availableAdminOrgUsers[0];
    workAs(store, role === UserInterfaceType.ADMIN_TYPE ? { role, orgUser } : { role }, arrive);
    return true;
  };
