import { useEffect } from 'react';
import { isSigningIn } from './openSignInPage';

/** For what is loaded behind the pages, where nobody could ask for another try: asks again until it doesn't fail. */
export function useRetry(hasFailed: boolean, refetch: () => unknown, everyMs: number) {
  useEffect(() => {
    if (!hasFailed) return;
    const timer = setInterval(() => isSigningIn() || refetch(), everyMs);
    return () => clearInterval(timer);
  }, [hasFailed, refetch, everyMs]);
}
