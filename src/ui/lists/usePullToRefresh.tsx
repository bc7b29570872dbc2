import { useState } from 'react';
import { RefreshControl } from 'react-native';

/** The control that a list or a page takes as its `refreshControl`. A failure is for the page to show. */
export function usePullToRefresh(onRefresh?: () => Promise<unknown>) {
  const [isRefreshing, setIsRefreshing] = useState(false);
  if (!onRefresh) return undefined;
  const refresh = async () => {
    setIsRefreshing(true);
    await onRefresh().catch(() => {});
    setIsRefreshing(false);
  };
  return <RefreshControl refreshing={isRefreshing} onRefresh={refresh} />;
}
