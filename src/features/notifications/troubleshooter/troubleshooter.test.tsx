/*
 * Each case opens the notification settings as a substitute on a started backend, presses the
 * troubleshooting entry and reads which messages come up. A case changes the user's record or
 * replaces a device function before the page opens, so that the checks meet the changed state from
 * their first run. The expected notes are first awaited one by one, then counted, which also
 * catches a message too many.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { NOTIFICATION_SETTINGS_ROUTE_SUB } from '#/core/routes/routeNames';
import * as network from '#/device/network';
import * as notifications from '#/device/notifications';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';
import { TroubleshootMessage } from './troubleshootChecks';

const {
  NoConnection,
  BadDeviceSettings,
  VMNotificationsTurnedOff,
  SendTestNotificationFailed,
  CheckFailedUnexpectedly,
} = TroubleshootMessage;

// Puts the real device functions back, so that a case without spies isn't run with the network or
// permission of the one before.
afterEach(() => jest.restoreAllMocks());

const device = { id: '1', userId: '1', deviceId: '1', mobileDeviceTypeId: 'IOS' };

type User = ReturnType<Backend['find']['user']>;

/**
 * Works on the user it is given, but builds a new list and a new preferences object instead of
 * changing the old ones. Reasons that aren't named keep their entry as it is.
 */
const turnOff = (user: User, ...reasons: string[]) => {
  const notificationPreferences = user.preferences.notificationPreferences.map(
    (one: { notificationReasonId: string }) =>
      reasons.includes(one.notificationReasonId) ? { ...one, receiveSmsNotifications: false } : one,
  );
  user.preferences = { ...user.preferences, notificationPreferences };
};

test.each<[string, (user: User) => void, string[]]>([
  ['all is well', () => {}, [TroubleshootMessage.TestsPassedTitle]],
  [
    'the phone has no internet',
    () => {
      jest.spyOn(network, 'getNetwork').mockResolvedValue({ isConnected: true, isInternetReachable: false });
    },
    [NoConnection],
  ],
  [
    'the phone shows no notifications, and can’t tell about its network',
    () => {
      jest.spyOn(notifications, 'isAllowedToNotify').mockResolvedValue(false);
      jest.spyOn(network, 'getNetwork').mockRejectedValue(new Error('No answer'));
    },
    [CheckFailedUnexpectedly, BadDeviceSettings],
  ],
  [
    'new jobs are turned off, and the server has no phone to send to',
    (user) => {
      turnOff(user, 'SUB_AVAILABLE_ASSIGNMENT');
      user.mobileDevices = [];
    },
    [VMNotificationsTurnedOff, SendTestNotificationFailed],
  ],
  // One can't be turned off, the other never comes to the phone.
  [
    'what is off doesn’t matter',
    (user) => turnOff(user, 'SUB_REMOVED_BY_OTHER', 'SUB_ASSIGNED_BY_SELF'),
    [TroubleshootMessage.TestsPassedTitle],
  ],
])('it is found when %s', async (_, prepare, notes) => {
  const backend = startBackend();
  const user = backend.find.user(sara);
  // Set before `prepare`, so that a case can take the phone away again, as the one with no phone
  // to send to does.
  user.mobileDevices = [device];
  prepare(user);
  await openPageAs(sara, NOTIFICATION_SETTINGS_ROUTE_SUB, undefined, { backend });
  fireEvent.press(await screen.findByText('Troubleshoot Mobile Notifications'));
  // Each check waits 200 to 400 ms before it runs, so four of them wait up to 1.6 seconds in all;
  // the timeout leaves room above that.
  for (const note of notes) await screen.findByText(note, undefined, { timeout: 4000 });
  // The pattern covers the beginnings of the four failure messages, of the warning and of the
  // title for success. If a case expects one note and a second check fails too, the count is 2 and
  // the test fails.
  expect(screen.queryAllByText(/^(One or more|Unable|App notif|Failed to send|Everything)/).length).toBe(notes.length);
});
