import { useEffect, useEffectEvent } from 'react';

/** Somebody else may take out what the page shows. */
export function useLeaveOnceGone(isGone: boolean, goBack: () => void) {
  const leave = useEffectEvent(goBack);
  useEffect(() => {
    if (isGone) leave();
  }, [isGone]);
}
