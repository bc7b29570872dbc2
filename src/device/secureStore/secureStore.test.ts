/*
 * Tests the store on a keychain held in a map, which can run out of writes or silently refuse to
 * delete. The tests share this map and the real key-value store with its marks, so each one begins
 * with what the one before has left.
 */
import { keyValueStore } from '#/device/keyValueStore';
import { secureStore } from './index';

const mockItems = new Map<string, string>();
let mockWritesLeft = Number.POSITIVE_INFINITY;
/** As iOS does it: without a word. */
let mockKeepsItems = false;
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockItems.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => {
    // Counted in bytes: 2000 characters of the long text below would be about 3200 unencoded, but
    // encoded they are 2000.
    if (Buffer.byteLength(value) > 2048) throw new Error('Too long');
    if (mockWritesLeft === 0) throw new Error('The app has ended');
    mockWritesLeft -= 1;
    mockItems.set(key, value);
  },
  deleteItemAsync: async (key: string) => mockKeepsItems || mockItems.delete(key),
}));

/**
 * Encoded, the five repeated characters become 20, so the whole is 30026 long and takes 16 parts.
 */
const long = `{"token":"${'ab%é✓'.repeat(1500)}"}`;

test('a long text comes back whole, a shorter one leaves nothing of it, and removing leaves nothing at all', async () => {
  await secureStore.setItem('auth', long);
  expect(await secureStore.getItem('auth')).toBe(long);

  await secureStore.setItem('auth', 'short');
  expect(await secureStore.getItem('auth')).toBe('short');
  expect([...mockItems.values()].join()).not.toContain('ab');

  await secureStore.removeItem('auth');
  expect(await secureStore.getItem('auth')).toBeNull();
  expect(mockItems.size).toBe(0);
});

test('an app that ends while it writes finds the text from before, and still leaves nothing behind', async () => {
  await secureStore.setItem('auth', 'before');
  // Two parts of the long text reach the free place and the third write fails. The key still names
  // the place of "before", since it is changed only after all parts are written.
  mockWritesLeft = 2;
  await expect(secureStore.setItem('auth', long)).rejects.toThrow('ended');
  mockWritesLeft = Number.POSITIVE_INFINITY;
  expect(await secureStore.getItem('auth')).toBe('before');

  await secureStore.setItem('auth', 'after');
  expect(await secureStore.getItem('auth')).toBe('after');
  // The key and the one part of "after": the first leftover part was overwritten, the second
  // removed.
  expect(mockItems.size).toBe(2);
});

test('who installs the app anew finds nothing of the person before, whose keychain iOS has kept', async () => {
  await secureStore.setItem('auth', 'before');
  // A new installation has lost its mark but not what is in the keychain.
  await keyValueStore.removeItem('auth.isOwn');
  expect(await secureStore.getItem('auth')).toBeNull();
  expect(mockItems.size).toBe(0);
});

test('a text that the keychain doesn’t let go is nobody’s, also after the next one could not be written', async () => {
  await secureStore.setItem('auth', 'before');
  // Stays true from here on: a test added below would have to set it back.
  mockKeepsItems = true;
  await secureStore.removeItem('auth');
  // The write fails before the mark is set, without which the kept "before" counts for nothing.
  mockWritesLeft = 0;
  await expect(secureStore.setItem('auth', 'after')).rejects.toThrow('ended');
  expect(await secureStore.getItem('auth')).toBeNull();

  mockWritesLeft = Number.POSITIVE_INFINITY;
  await secureStore.setItem('auth', 'after');
  // Now neither the place nor the mark can be removed, so the text would still be found and the
  // removal has to fail.
  jest.spyOn(keyValueStore, 'removeItem').mockRejectedValue(new Error('Disk full'));
  await expect(secureStore.removeItem('auth')).rejects.toThrow('keeps');
});
