import { initialWindowMetrics } from 'react-native-safe-area-context';

const { top = 0, left = 0, right = 0 } = initialWindowMetrics?.insets ?? {};

/** Whether a notch, an island or a camera hole cuts into the display: a plain status bar is about 24 high. */
export const hasNotch = Math.max(top, left, right) > 28;
