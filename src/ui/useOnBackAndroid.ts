import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { onBackPress } from '#/device/backButton';

/** While the screen is in front, Android's back button calls `cb` and nothing else. */
export const useOnBackAndroid = ({ cb }: { cb: () => void }) => {
  useFocusEffect(useCallback(() => onBackPress(cb), [cb]));
};
