import { useIsFocused } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useIsGuarded } from '#/core/routes/useIsGuarded';

/**
 * A screen that exists only while it is in front: covered, it forgets what it held, and on return it starts afresh. One
 * with unsaved work stays.
 */
export const renderOnlyWhenFocused = <Props extends object>(Component: ComponentType<Props>) =>
  function FocusedScreen(props: Props) {
    const isFocused = useIsFocused();
    const isGuarded = useIsGuarded();
    return isFocused || isGuarded ? <Component {...props} /> : null;
  };
