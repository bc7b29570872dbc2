import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef } from 'react';
import type { Query } from '#/ui/page/QueryContent';

/** Asks again when the page comes back to the front: what was opened from it may have been changed there. */
export function useAskOnReturn(...queries: readonly Query[]) {
  const isFirst = useRef(true);
  const ask = useEffectEvent(() => {
    // A failure shows in the page.
    if (!isFirst.current) for (const { type, refetch } of queries) if (type !== 'skipped') refetch().catch(() => {});
    isFirst.current = false;
  });
  useFocusEffect(useCallback(() => ask(), []));
}
