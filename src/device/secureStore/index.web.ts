import type { TextStore } from '#/core/store/persist';
import { keyValueStore } from '#/device/keyValueStore';

/** A browser has no keychain: for development only. */
export const secureStore: TextStore = {
  getItem: (key) => keyValueStore.getItem(`secure.${key}`),
  setItem: (key, value) => keyValueStore.setItem(`secure.${key}`, value),
  removeItem: (key) => keyValueStore.removeItem(`secure.${key}`),
};
