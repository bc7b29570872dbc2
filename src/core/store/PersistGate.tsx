/*
 * Keeps its children unmounted until `whenRestored` resolves, so that none of them renders or runs
 * an effect on the initial state.
 */
import { type ReactNode, useEffect, useState } from 'react';
import type { Persistor } from './persist';

/** Draws nothing until the stored state is back. */
export function PersistGate({ persistor, children }: { persistor: Persistor; children: ReactNode }) {
  const [isRestored, setIsRestored] = useState(false);
  useEffect(() => {
    void persistor.whenRestored.then(() => setIsRestored(true));
  }, [persistor]);
  return isRestored ? children : null;
}
