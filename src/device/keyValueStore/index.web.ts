import type { TextStore } from '#/core/store/persist';

/** Where there is no browser, as in tests, the texts live as long as the program. */
const texts = new Map<string, string>();
const storage = globalThis.localStorage ?? {
  getItem: (key: string) => texts.get(key) ?? null,
  setItem: (key: string, value: string) => texts.set(key, value),
  removeItem: (key: string) => texts.delete(key),
};

export const keyValueStore: TextStore = {
  getItem: async (key) => storage.getItem(key),
  setItem: async (key, value) => void storage.setItem(key, value),
  removeItem: async (key) => void storage.removeItem(key),
};
