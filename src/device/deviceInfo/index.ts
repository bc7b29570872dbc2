/*
 * Tells the versions of app and system and whether this is an emulator, read once at load, and
 * looks up the phone's id at each call.
 */
import { getAndroidId, getIosIdForVendorAsync, nativeApplicationVersion } from 'expo-application';
import { isDevice, osVersion } from 'expo-device';
import { isIos } from '#/core/platform';

export const appVersion = nativeApplicationVersion ?? '';
export const systemVersion = osVersion ?? '';
export const isEmulator = !isDevice;

/** The same for as long as the app stays installed. */
export const getUniqueId = async () => {
  const id = isIos ? await getIosIdForVendorAsync() : getAndroidId();
  // iOS may answer null, as after a restart before the first unlocking.
  if (!id) throw new Error('The phone has no id yet');
  return id;
};
