import { type RootState, useAppStore } from '#/core/store/rootState';

/** Who uses the phone: the login, and whom an administrator acts as. */
const selectPerson = ({ auth, user }: RootState) => `${auth.refreshToken} ${user.impersonation.actingUserId}`;

/**
 * For what is sent: begins with the person who uses the phone now, and answers later whether they have left it. What has
 * become of their event is nobody else's business, and would pass for the next person's own.
 */
export function useSender() {
  const store = useAppStore();
  return () => {
    const sender = selectPerson(store.getState());
    return () => selectPerson(store.getState()) !== sender;
  };
}
