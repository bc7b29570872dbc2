/*
 * Hands `useDraggedHeight` the limits of a sheet, from the header's height up to nine tenths of
 * the window, and returns what that hook gives.
 */
import { useState } from 'react';
import { Dimensions } from 'react-native';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { useDraggedHeight } from '../useDraggedHeight';

export const MODAL_HEADER_HEIGHT = getResponsiveValue(63);

/** The height of an open sheet. */
export const useAnimations = (baseHeight = 300) => {
  // Measured on the first render only, so the limit stays the same while the sheet is mounted.
  const [highest] = useState(() => 0.9 * Dimensions.get('window').height);
  return useDraggedHeight({
    base: baseHeight,
    lowest: MODAL_HEADER_HEIGHT,
    highest,
    step: 100,
    testId: 'sheet-header',
  });
};
