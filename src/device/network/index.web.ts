import type { OnNetwork } from './index';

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
