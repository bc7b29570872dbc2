import { useIsFocused } from '@react-navigation/native';
import type { ComponentType } from 'react';

/** A screen that exists only while it is in front: covered, it forgets what it held, and on return it starts afresh. */
export const renderOnlyWhenFocused = <Props extends object>(Component: ComponentType<Props>) =>
  function FocusedScreen(props: Props) {
    return useIsFocused() ? <Component {...props} /> : null;
  };
