import { useEffect } from 'react';
import { useToday } from '#/core/time/useToday';

interface Query {
  refetch: () => Promise<unknown>;
}

/** Asks again, once a day, when the school year that the server has called the current one is over. */
export function useYearsEnd(current: { endDate?: string | null } | null | undefined, { refetch }: Query) {
  const today = useToday();
  const isOver = Boolean(current?.endDate && current.endDate.slice(0, 10) < today);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each day anew
  useEffect(() => {
    if (isOver) refetch().catch(() => {});
  }, [isOver, today, refetch]);
}
