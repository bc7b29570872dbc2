import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Whether the phone has a network; null or nothing where it can't tell. */
export type OnNetwork = (isConnected?: boolean | null) => void;

/** Tells how it stands now and then every change, until the returned function is called. */
export function onNetworkChange(tell: OnNetwork) {
  const report = ({ isConnected }: NetworkState) => tell(isConnected);
  const subscription = addNetworkStateListener(report);
  getNetworkStateAsync().then(report, () => {});
  return () => subscription.remove();
}

/** How it stands now, as far as the phone can tell. */
export const getNetwork = (): Promise<Pick<NetworkState, 'isConnected' | 'isInternetReachable'>> =>
  getNetworkStateAsync();
