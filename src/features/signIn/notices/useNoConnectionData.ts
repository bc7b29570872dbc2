/*
 * Follows the network and moves a toast with it: it slides in over 250 ms when the connection
 * goes, and jumps out of sight at once when it returns.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useTranslation } from '#/core/text';
import { onNetworkChange } from '#/device/network';
import { TOAST_HEIGHT } from '#/ui/theme/sizes';

export function useNoConnectionData() {
  const { t } = useTranslation();
  const [isConnected, setIsConnected] = useState(true);
  // Made once in the state's initialiser, since a new value on each render would cut the running
  // animation off from the view.
  const [translateY] = useState(() => new Animated.Value(-TOAST_HEIGHT));

  // A phone that can't tell counts as online.
  useEffect(() => onNetworkChange((answer) => setIsConnected(answer ?? true)), []);
  useEffect(() => {
    if (isConnected) translateY.setValue(-TOAST_HEIGHT);
    else Animated.timing(translateY, { toValue: 0, duration: 250, useNativeDriver: true }).start();
  }, [isConnected, translateY]);
  return { isConnected, t, translateY };
}
