/*
 * Holds the state of the troubleshooting window: the outcome of each check so far and whether the
 * latest run is through. A run empties both, hands its callbacks to `runTroubleshootChecks` and
 * marks itself finished at the end, unless a newer run has begun. Runs start from the effect or
 * through the returned `run`.
 */
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { UserContext } from '#/core/session/contexts';
import { useSendTroubleshootTestNotificationMutation } from '../operations.generated';
import type { NotificationReason } from '../preferences/notificationReasons';
import { type CheckKey, type Outcome, runTroubleshootChecks } from './troubleshootChecks';

type Outcomes = Partial<Record<CheckKey, Outcome>>;

/** Runs the checks when the window opens, and anew when they have to do with something else. */
export function useTroubleshooter(isVisible: boolean, reasons: readonly NotificationReason[] | undefined) {
  const user = use(UserContext);
  const [send] = useSendTroubleshootTestNotificationMutation();
  const [outcomes, setOutcomes] = useState<Outcomes>({});
  const [isFinished, setIsFinished] = useState(false);
  const latest = useRef<object>(undefined);

  const run = async () => {
    // A fresh object is equal only to itself, so it serves as the mark of this run. As soon as
    // another run puts its own into `latest`, `isReplaced` turns true for this one.
    const own = {};
    latest.current = own;
    const isReplaced = () => latest.current !== own;
    setOutcomes({});
    setIsFinished(false);
    // Only an explicit `true` counts as sent; missing data or a missing user gives `false`.
    const sendTestNotification = async () => (await send()).data?.user?.sendTroubleshootTestNotification === true;
    const tell = (key: CheckKey, outcome: Outcome) => setOutcomes((before) => ({ ...before, [key]: outcome }));
    await runTroubleshootChecks({ reasons, user, sendTestNotification }, { tell, isReplaced });
    if (!isReplaced()) setIsFinished(true);
  };

  // As an effect event it reads the current `user` and `reasons` without being a dependency, so a
  // new render alone starts no run.
  const start = useEffectEvent(run);
  const preferences = user?.preferences?.notificationPreferences;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the checks are about these
  useEffect(() => {
    if (isVisible) void start();
  }, [isVisible, reasons, preferences]);

  return { outcomes, isFinished, run, onClose: () => setIsFinished(false) };
}
