import { useEffect, useId } from 'react';
import type { LayoutChangeEvent } from 'react-native';

const heights = new Map<string, number>();

/** For the `onLayout` of a band that stands above the pages: banners drop below it. */
export function useTopBand() {
  const id = useId();
  useEffect(() => () => void heights.delete(id), [id]);
  return ({ nativeEvent }: LayoutChangeEvent) => void heights.set(id, nativeEvent.layout.height);
}

export const getHeightOfBands = () => [...heights.values()].reduce((sum, height) => sum + height, 0);
