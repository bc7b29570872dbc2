import { useEffect, useEffectEvent } from 'react';
import { onLink } from '#/device/links';

/** Hands on every link that the phone gives to the running app. */
export function useSubscribeLinking(setLink: (link: string) => void) {
  const onOpened = useEffectEvent(setLink);
  useEffect(() => onLink((link) => onOpened(link)), []);
}
