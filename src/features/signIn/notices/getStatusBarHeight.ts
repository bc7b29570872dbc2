/*
 * Gives the status bar's height: fixed on iOS, otherwise the system's, or 0 if unknown.
 */
import { StatusBar } from 'react-native';
import { isIos } from '#/core/platform';
import { hasNotch } from '#/ui/theme/hasNotch';

export const getStatusBarHeight = () => {
  if (isIos) return hasNotch ? 44 : 20;
  return StatusBar.currentHeight ?? 0;
};
