/*
 * Four notification checks run here, strictly one after the other, and each result goes out
 * through a callback. The loop in `runTroubleshootChecks` takes its order from the object of
 * checks, looks up the function for each key in `tests` and tells `Loading` first, then the
 * outcome. Nothing is stored here: what the checks need comes in as `Facts`, and the caller keeps
 * the outcomes. A check that fails doesn't stop the ones after it; only `isReplaced` ends a run
 * early.
 */
import type { UserProfile } from '#/core/session/person';
import { getNetwork } from '#/device/network';
import { isAllowedToNotify } from '#/device/notifications';
import type { NotificationReason } from '../preferences/notificationReasons';

/** In the order in which they run. */
export const TroubleshootCheck = {
  NetworkConnection: { key: 'networkConnection', label: 'Check network connection' },
  VelmoraSettings: { key: 'checkVelmoraSettings', label: 'Check Velmora settings' },
  DevicePermissions: { key: 'devicePermissions', label: 'Check device permissions' },
  SendNotification: { key: 'testNotification', label: 'Send test notification' },
} as const;
export type CheckKey = (typeof TroubleshootCheck)[keyof typeof TroubleshootCheck]['key'];

export const TroubleshootStatus = {
  Waiting: 'waiting',
  Loading: 'loading',
  Passed: 'passed',
  Failed: 'failed',
  Unexpected: 'unexpected',
  Warning: 'warning',
} as const;
export type TroubleshootStatus = (typeof TroubleshootStatus)[keyof typeof TroubleshootStatus];

export const TroubleshootMessage = {
  NoConnection: 'Unable to connect to network. Please review your device settings and try again.',
  VMNotificationsTurnedOff:
    'One or more notification types are turned off. Please review to ensure you have enabled each notification type you want to receive.',
  BadDeviceSettings:
    'App notifications are currently disabled. Please review your device settings and enable app notifications for Velmora.',
  SendTestNotificationFailed: 'Failed to send test notification. Please contact Velmora support.',
  CheckFailedUnexpectedly: 'One or more of the checks could not be performed. Please contact Velmora support.',
  TestsPassedTitle: 'Everything looks good!',
  StillHavingTrouble: "If you're still experiencing trouble with notifications, please contact Velmora support.",
} as const;

/** What a check has come to, with what people read of it. */
export type Outcome = { status: TroubleshootStatus; label?: string };

interface Facts {
  reasons: readonly NotificationReason[] | undefined;
  user: Pick<UserProfile, 'preferences'> | undefined;
  /** Whether the server says that it has sent one. */
  sendTestNotification: () => Promise<boolean>;
}

const { Passed, Failed, Unexpected, Warning } = TroubleshootStatus;
const passed: Outcome = { status: Passed };
const unexpected: Outcome = { status: Unexpected, label: TroubleshootMessage.CheckFailedUnexpectedly };

/**
 * Typed by `CheckKey`, so a check added to the object above doesn't compile until it has a
 * function here.
 */
const tests: Record<CheckKey, (facts: Facts) => Outcome | Promise<Outcome>> = {
  async networkConnection() {
    const { isConnected, isInternetReachable } = await getNetwork();
    return isConnected && isInternetReachable ? passed : { status: Failed, label: TroubleshootMessage.NoConnection };
  },
  checkVelmoraSettings({ reasons, user }) {
    const preferences = user?.preferences?.notificationPreferences;
    // Without reasons, or without preferences, nothing can be compared, so this counts as a check
    // that couldn't be made and not as a pass. An empty list of reasons counts as missing too.
    if (!reasons?.length || !preferences) return unexpected;
    // One preference is enough for the warning. It must be off, its reason must be among
    // `reasons`, and that reason must be one that can be turned off; a preference with an unknown
    // reason is passed over.
    const isTurnedOff = preferences.some(({ notificationReasonId, receiveSmsNotifications }) => {
      const reason = reasons.find(({ enumValue }) => enumValue === notificationReasonId);
      return !receiveSmsNotifications && reason && canBeTurnedOff(reason);
    });
    return isTurnedOff ? { status: Warning, label: TroubleshootMessage.VMNotificationsTurnedOff } : passed;
  },
  async devicePermissions() {
    return (await isAllowedToNotify()) ? passed : { status: Failed, label: TroubleshootMessage.BadDeviceSettings };
  },
  async testNotification({ sendTestNotification }) {
    // A rejected request becomes `false` and so ends as `Failed` with its own message. Without
    // this catch it would reach the one in the loop and be told as `Unexpected`.
    const isSent = await sendTestNotification().catch(() => false);
    return isSent ? passed : { status: Failed, label: TroubleshootMessage.SendTestNotificationFailed };
  },
};

/**
 * Looks only at delivery by push or SMS. With PUSH on `ALWAYS_ON` and SMS on another default the
 * answer is false, as one fixed method is enough. The length is tested because `every` is true for
 * an empty list, which would make a reason without mobile delivery count.
 */
const canBeTurnedOff = ({ methodsOfDelivery }: NotificationReason) => {
  const mobile = methodsOfDelivery?.filter(({ method }) => method === 'PUSH' || method === 'SMS') ?? [];
  return mobile.length > 0 && mobile.every((method) => method.default !== 'ALWAYS_ON');
};

/** So long that one can see each check run. */
const delay = () => new Promise((resolve) => setTimeout(resolve, Math.floor(Math.random() * 201 + 200)));

/** Runs the checks one after the other, until another run takes the place of this one. */
export async function runTroubleshootChecks(
  facts: Facts,
  { tell, isReplaced }: { tell: (key: CheckKey, outcome: Outcome) => void; isReplaced: () => boolean },
) {
  for (const { key } of Object.values(TroubleshootCheck)) {
    tell(key, { status: TroubleshootStatus.Loading });
    await delay();
    // Asked again after each wait, since another run may have begun meanwhile. Without it an old
    // run would write its outcomes among those of the new one.
    if (isReplaced()) return;
    // Starting from a resolved promise brings a check that throws at once, such as the one that
    // isn't async, to the same `catch` as one that rejects. Either way the loop goes on to the
    // next check.
    const outcome = await Promise.resolve(facts)
      .then(tests[key])
      .catch(() => unexpected);
    if (isReplaced()) return;
    tell(key, outcome);
  }
}
