import { useEffect, useEffectEvent } from 'react';
import { onServerBack } from '#/core/api/connection';

/** For what could not be loaded: tries again when the server can be reached once more. */
export function useServerBack(tryAgain: () => void) {
  const onBack = useEffectEvent(tryAgain);
  useEffect(() => onServerBack(() => onBack()), []);
}
