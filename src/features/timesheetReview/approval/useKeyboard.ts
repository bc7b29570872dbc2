/*
 * Tells whether the keyboard is open, by listening to the platform's keyboard events while the
 * component is mounted.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { isIos } from '#/core/platform';

/** Android tells of its keyboard only once it is there. */
const SHOWN = isIos ? 'keyboardWillShow' : 'keyboardDidShow';

export function useKeyboard() {
  const [keyboardOpened, setKeyboardOpened] = useState(false);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(SHOWN, () => setKeyboardOpened(true)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardOpened(false)),
    ];
    // Without this, the listeners would outlive the component and go on setting its state.
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return { keyboardOpened };
}
