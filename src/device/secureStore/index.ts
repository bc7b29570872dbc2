import { AFTER_FIRST_UNLOCK, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { TextStore } from '#/core/store/persist';
import { keyValueStore } from '#/device/keyValueStore';

/** Some phones refuse a longer value, and a token may be longer. */
const partLength = 2000;

/** A push message must find the session while the phone is locked. */
const options = { keychainAccessible: AFTER_FIRST_UNLOCK };

/** The parts of a text, read until there is no further one. */
async function readParts(place: string) {
  const parts: string[] = [];
  for (;;) {
    const part = await getItemAsync(`${place}.${parts.length}`, options);
    if (part === null) return parts;
    parts.push(part);
  }
}

async function removeParts(place: string, from = 0) {
  const { length } = await readParts(place);
  // The last goes first: what is left when the app ends meanwhile can still be found.
  for (let part = length - 1; part >= from; part -= 1) await deleteItemAsync(`${place}.${part}`, options);
}

/**
 * Says that this installation has written the text, which counts for nothing without it. iOS keeps the keychain of an
 * app that is removed: whoever installs it next must not be signed in as the person before.
 */
const markOf = (key: string) => `${key}.isOwn`;

/** iOS doesn't tell when it has refused to delete something. */
async function removePlace(key: string) {
  await deleteItemAsync(key, options);
  if ((await getItemAsync(key, options)) !== null) throw new Error('The phone keeps the text');
}

/**
 * Texts that only this app can read, in the phone's keychain or key store. Each key has two places and says which of
 * them holds its text, so that the text is whole even when the app ends while a new one is written.
 */
export const secureStore: TextStore = {
  getItem: async (key) => {
    if (!(await keyValueStore.getItem(markOf(key)))) {
      await secureStore.removeItem(key);
      return null;
    }
    const place = await getItemAsync(key, options);
    return place && decodeURIComponent((await readParts(`${key}.${place}`)).join(''));
  },

  setItem: async (key, value) => {
    const [before, next] = (await getItemAsync(key, options)) === 'a' ? ['a', 'b'] : ['b', 'a'];
    // The limit counts bytes: encoded, a character is one.
    const parts = encodeURIComponent(value).match(new RegExp(`.{1,${partLength}}`, 'g')) ?? [''];
    for (const [part, text] of parts.entries()) await setItemAsync(`${key}.${next}.${part}`, text, options);
    await removeParts(`${key}.${next}`, parts.length);
    await setItemAsync(key, next, options);
    // Set any earlier, the mark would bring back a text that could only be disowned.
    await keyValueStore.setItem(markOf(key), 'true');
    // Parts that stay go with the next text.
    await removeParts(`${key}.${before}`).catch(() => {});
  },

  removeItem: async (key) => {
    // Without its place or without its mark a text is gone for good, so one of the two may fail.
    const [place, mark] = await Promise.allSettled([removePlace(key), keyValueStore.removeItem(markOf(key))]);
    if (place.status === 'rejected' && mark.status === 'rejected') throw place.reason;
    for (const name of ['a', 'b']) await removeParts(`${key}.${name}`).catch(() => {});
  },
};
