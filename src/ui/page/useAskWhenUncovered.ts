import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { listOf, type Queries } from './QueryContent';

/** Asks again when the page has been covered by another one, and is in front again: much may have changed there. */
export function useAskWhenUncovered(query: Queries) {
  const isFocused = useIsFocused();
  const wasCovered = useRef(false);
  const ask = useEffectEvent(() => {
    // A failure shows on the page.
    for (const { type, refetch } of listOf(query)) if (type !== 'skipped') refetch().catch(() => {});
  });
  useEffect(() => {
    if (isFocused && wasCovered.current) ask();
    wasCovered.current = !isFocused;
  }, [isFocused]);
}
