import { useEffect } from 'react';
import { useStore } from 'react-redux';
import type { Action } from 'redux';
import type { RootState } from '#/core/store/rootState';
import { onNotificationPress } from '#/device/notifications';
import { onOpenNotification } from './onOpenNotification';

/** Opens each notification that is pressed, and the one that opened the app. */
export function useGetInitialNotification() {
  const store = useStore<RootState, Action>();
  useEffect(() => onNotificationPress(onOpenNotification(store)), [store]);
}
