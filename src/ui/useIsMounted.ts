import { useEffect, useRef } from 'react';

/** Tells an answer that comes late whether whoever asked is still there. */
export function useIsMounted() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
