import { Keyboard } from 'react-native';
import { type SharedValue, useSharedValue, withSpring } from 'react-native-reanimated';
import { holdPresses } from '../PressShield';
import { useIsTopmost } from '../page/useIsTopmost';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { hasNotch } from '../theme/hasNotch';
import { URGENT_POSTS_SECTION_HEIGHT } from '../theme/sizes';

// Where the upper edge of a picker panel stands, measured from the top of the screen that holds it.
const SHOWN = getResponsiveValue(hasNotch ? 442 : 340);
export const HIDDEN = getResponsiveValue(1000);

// Settles at its end without swinging past it.
const spring = { mass: 1, stiffness: 342, damping: 37 };

/** A picker panel's offset, with what moves it. Below the urgent posts a panel has less way to rise. */
export const usePanelOffset = (startsShown = false): [SharedValue<number>, (show: boolean) => void] => {
  const offset = useSharedValue(startsShown ? SHOWN : HIDDEN);
  const isTopmost = useIsTopmost();
  const move = (show: boolean) => {
    // The keyboard would cover the panel.
    if (show) Keyboard.dismiss();
    const shown = isTopmost ? SHOWN : SHOWN - URGENT_POSTS_SECTION_HEIGHT;
    offset.set(withSpring(show ? shown : HIDDEN, spring));
    holdPresses();
  };
  return [offset, move];
};
