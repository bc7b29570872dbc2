import { useEffect } from 'react';
import { useAppStore } from '#/core/store/rootState';
import { onNotificationPress } from '#/device/notifications';
import { onOpenNotification } from './onOpenNotification';

/** Opens each notification that is pressed, and the one that opened the app. */
export function useGetInitialNotification() {
  const store = useAppStore();
  useEffect(() => onNotificationPress(onOpenNotification(store)), [store]);
}
