import type { RootState } from '#/core/store/rootState';

/** While an administrator acts as somebody else, the phone is still the administrator's. */
export const selectPhoneOwner = ({ user }: RootState) => user.userAccess?.me?.actualUser?.id ?? user.userId;

/** Who uses the phone, and whom they act as. Whoever signs in again over an ended session is still the same. */
export const selectSender = (state: RootState) => `${selectPhoneOwner(state)} ${state.user.impersonation.actingUserId}`;
