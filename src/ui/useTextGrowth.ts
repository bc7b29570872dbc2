import { useWindowDimensions } from 'react-native';

/** How many times larger than usual the system's text is, for what must make room for it; never below 1. */
export const useTextGrowth = () => Math.max(1, useWindowDimensions().fontScale);
