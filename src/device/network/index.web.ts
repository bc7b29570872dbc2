/*
 * Answers from the browser's online flag, read anew at each call and each online or offline event.
 */
import type { getNetwork as getPhonesNetwork, OnNetwork } from './index';

export function onNetworkChange(tell: OnNetwork) {
  const report = () => tell(globalThis.navigator?.onLine);
  report();
  globalThis.addEventListener?.('online', report);
  globalThis.addEventListener?.('offline', report);
  return () => {
    globalThis.removeEventListener?.('online', report);
    globalThis.removeEventListener?.('offline', report);
  };
}

export const getNetwork: typeof getPhonesNetwork = async () => {
  // Without a navigator this counts as connected, while `onNetworkChange` tells undefined there.
  const isConnected = globalThis.navigator?.onLine ?? true;
  return { isConnected, isInternetReachable: isConnected };
};
