import { useEffect, useState } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { useTranslation } from '#/core/text';
import { onNetworkChange } from '#/device/network';
import { TOAST_HEIGHT } from '#/ui/theme/sizes';

export function useNoConnectionData() {
  const { t } = useTranslation();
  const [isConnected, setIsConnected] = useState(true);
  const translateY = useSharedValue(-TOAST_HEIGHT);

  // A phone that can't tell counts as online.
  useEffect(() => onNetworkChange((answer) => setIsConnected(answer ?? true)), []);
  useEffect(() => {
    translateY.set(isConnected ? -TOAST_HEIGHT : withTiming(0, { duration: 250 }));
  }, [isConnected, translateY]);
  return { isConnected, t, translateY };
}
