import { useEffect, useRef } from 'react';
import { isSigningIn } from './openSignInPage';

interface Query {
  isError: boolean;
  isDone: boolean;
  refetch: () => unknown;
}

const LONGEST_PAUSE_MS = 600_000;

/**
 * For what is loaded behind the pages, where nobody could ask for another try: asks again until there is an answer, each
 * time after twice as long. The server's return is heard of without it.
 */
export function useRetry({ isError, isDone, refetch }: Query, firstPauseMs: number) {
  const pauseMs = useRef(firstPauseMs);
  useEffect(() => {
    if (isDone) pauseMs.current = firstPauseMs;
  }, [isDone, firstPauseMs]);
  useEffect(() => {
    if (!isError) return;
    const timer = setInterval(() => isSigningIn() || refetch(), pauseMs.current);
    pauseMs.current = Math.min(pauseMs.current * 2, LONGEST_PAUSE_MS);
    return () => clearInterval(timer);
  }, [isError, refetch]);
}
