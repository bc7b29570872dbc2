import { useEffect } from 'react';
import type { PageRow } from './roleTables';

/** Fetches the code of a role's pages one after the other while nobody waits for anything, so that each opens at once. */
export function usePreparedPages(pages: readonly Pick<PageRow, 'name' | 'Component'>[]) {
  const names = pages.map(({ name }) => name).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each drawing makes the list anew; what counts are other pages
  useEffect(() => {
    // Tests have no idle time.
    if (typeof requestIdleCallback === 'undefined') return;
    let isOver = false;
    const prepareAll = async () => {
      for (const { Component } of pages) {
        await new Promise<unknown>((resolve) => requestIdleCallback(resolve));
        if (isOver) return;
        // Whoever opens a page that couldn't be fetched is told so then.
        await Component.prepare().catch(() => {});
      }
    };
    void prepareAll();
    return () => {
      isOver = true;
    };
  }, [names]);
}
