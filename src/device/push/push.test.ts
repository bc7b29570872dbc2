/*
 * Checks that `getToken` asks for Apple's part again and again before it reads the address, with
 * fake timers for the waits.
 */
import { getToken } from './index';

let mockAppleAnswers: (string | null | Error)[] = [];
const mockReadToken = jest.fn(async () => 'address');
jest.mock('@react-native-firebase/app', () => ({ getApps: () => ['app'] }));
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => ({}),
  getAPNSToken: async () => {
    const answer = mockAppleAnswers.shift() ?? null;
    if (answer instanceof Error) throw answer;
    return answer;
  },
  getToken: () => mockReadToken(),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an iPhone that has just started waits for its part of the address, but not for ever', async () => {
  // The error and the null cost 250 ms each, so the third try succeeds after 500 ms.
  mockAppleAnswers = [new Error('unregistered'), null, 'ready'];
  const token = getToken();
  await jest.advanceTimersByTimeAsync(1000);
  expect(await token).toBe('address');

  mockReadToken.mockClear();
  const none = getToken();
  // No answers are left: all 20 tries get null, which takes 5 seconds of these 10.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await none).toBeNull();
  expect(mockReadToken).not.toHaveBeenCalled();
});
