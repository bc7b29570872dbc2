import Constants from 'expo-constants';
import { look } from '#/core/platform';
import { keyValueStore } from '#/device/keyValueStore';

export const appVersion = Constants.expoConfig?.version ?? '';
export const systemVersion = 'browser';
export const isEmulator = false;

export const getUniqueId = async () => {
  const key = `deviceId.${look}`;
  // `slice(2)` cuts the leading "0." off the random number.
  const id = (await keyValueStore.getItem(key)) ?? `browser-${look}-${Math.random().toString(36).slice(2)}`;
  await keyValueStore.setItem(key, id);
  return id;
};
