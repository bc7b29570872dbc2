import type { RootState } from '#/core/store/rootState';

/** Who uses the phone: the login, and whom an administrator acts as. */
export const selectSender = ({ auth, user }: RootState) => `${auth.refreshToken} ${user.impersonation.actingUserId}`;
