import { AppState } from 'react-native';

/**
 * Calls back whenever the person returns from another app; what the phone only pulls over this one is none. Ends with the
 * returned function.
 */
export function onReturn(callBack: () => void) {
  let isAway = false;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') isAway = true;
    if (state !== 'active' || !isAway) return;
    isAway = false;
    callBack();
  });
  return () => subscription.remove();
}
