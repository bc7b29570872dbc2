import { useApolloClient } from '@apollo/client/react';
import { log } from '#/core/log';
import { clearSession } from '#/core/session/identity';
import { selectPhoneOwner } from '#/core/session/selectSender';
import { logoutAction } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { getUniqueId } from '#/device/deviceInfo';
import { useDeleteUserDeviceMutation } from '#/features/push';
import { notifyGqlError } from '#/ui/notify';
import { attempt } from './attempt';

/** After this long the sign-out goes on with a phone that the server still knows. */
const LONGEST_WAIT_MS = 4000;

/** The steps of a sign-out that both pages take. */
export function useSignOut() {
  const { dispatch, getState } = useAppStore();
  const client = useApolloClient();
  const [deleteUserDevice] = useDeleteUserDeviceMutation();

  return {
    /** Answers whether the server has forgotten the phone. */
    deleteDevice: async () => {
      let isDeleted: boolean | undefined;
      const asking = attempt(async () => {
        const userId = selectPhoneOwner(getState());
        const deviceId = await getUniqueId();
        // Whoever has left meanwhile is told nothing.
        const onError = (error: Error) => isDeleted === undefined && notifyGqlError(error);
        const { data } = await deleteUserDevice({ variables: { userDevice: { userId, deviceId } }, onError });
        isDeleted ??= Boolean(data);
      });
      await Promise.race([asking, new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS))]);
      isDeleted ??= false;
      return isDeleted;
    },

    /** Ends the session at the identity service: from here on there is no way back. */
    endSession: async () => {
      try {
        await clearSession(getState().auth.refreshToken);
      } catch (error) {
        log.error('FusionAuth clearSession error: ', { message: String(error) });
        throw error;
      }
    },

    /**
     * The client isn't stopped, since the routers' own queries would stay dead for the next person. Clearing ends
     * what is under way, and signed out nothing asks again.
     */
    forgetPerson: async () => {
      await attempt(() => client.clearStore());
      dispatch(logoutAction());
    },
  };
}
