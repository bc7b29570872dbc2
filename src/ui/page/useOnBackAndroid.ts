import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { onBackPress } from '#/device/backButton';

/** While the screen is in front, Android's back button calls `cb` and nothing else. */
export const useOnBackAndroid = ({ cb }: { cb: () => void }) => {
  const onPress = useEffectEvent(() => cb());
  // Who listens last comes first: listening anew for each `cb` would take the button from a drawer opened since.
  useFocusEffect(useCallback(() => onBackPress(() => onPress()), []));
};
