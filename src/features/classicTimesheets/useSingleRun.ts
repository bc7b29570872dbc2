import { useRef, useState } from 'react';
import { useIsMounted } from '#/ui/useIsMounted';

/** Closes an action while it runs, also for a second press that comes before the first was drawn. Tells whether it runs. */
export function useSingleRun<Args extends unknown[], Result>(act: (...args: Args) => Promise<Result>) {
  const isBusy = useRef(false);
  const [isRunning, setIsRunning] = useState(false);
  const isMounted = useIsMounted();
  const run = async (...args: Args) => {
    if (isBusy.current) return undefined;
    isBusy.current = true;
    setIsRunning(true);
    const result = await act(...args).finally(() => {
      isBusy.current = false;
    });
    if (isMounted.current) setIsRunning(false);
    return result;
  };
  return [run, isRunning] as const;
}
