import type { RootState } from '#/core/store/rootState';
import { setMonitoredUser } from '#/device/monitoring';
import { unregister } from '#/device/push';
import { saveDeviceSettings } from '#/features/jobs';
import { attempt } from './attempt';

/** What a sign-out does to the phone when the server can't be asked, since the person's session has already ended. */
export async function leavePhone(state: RootState) {
  setMonitoredUser();
  // The server would go on to send this person's messages here.
  void attempt(unregister);
  // Half-way through a sign-in the last person's settings have not been put back yet, and blank ones would replace them.
  if (state.user.interfaceType) await attempt(() => saveDeviceSettings(state));
}
