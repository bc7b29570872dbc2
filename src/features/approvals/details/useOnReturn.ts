import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls back when the page has been covered by another one, and is in front again. */
export function useOnReturn(onReturn: () => void) {
  const isFocused = useIsFocused();
  const wasCovered = useRef(false);
  const callBack = useEffectEvent(onReturn);
  useEffect(() => {
    if (isFocused && wasCovered.current) callBack();
    wasCovered.current = !isFocused;
  }, [isFocused]);
}
