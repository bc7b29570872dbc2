import { useAppSelector } from '#/core/store/rootState';

/** Whom a system administrator acts as, if anybody. */
export const useActingUserId = () => useAppSelector((state) => state.user.impersonation.actingUserId) || undefined;
