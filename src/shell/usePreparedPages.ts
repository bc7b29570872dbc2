import { useEffect } from 'react';
import type { PageRow } from './roleTables';

/** Fetches the code of a role's pages one after the other while nobody waits for anything, so that each opens at once. */
export function usePreparedPages(pages: readonly Pick<PageRow, 'name' | 'Component'>[]) {
  const names = pages.map(({ name }) => name).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each drawing makes the list anew; what counts are other pages
  useEffect(() => {
    // Tests have no idle time.
    if (typeof requestIdleCallback === 'undefined') return;
    let index = 0;
    const prepareNext = () => {
      const page = pages[index];
      index += 1;
      const goOn = () => {
        if (index < pages.length) request = requestIdleCallback(prepareNext);
      };
      // Whoever opens a page that couldn't be fetched is told so then.
      page?.Component.prepare().then(goOn, goOn);
    };
    let request = requestIdleCallback(prepareNext);
    return () => {
      index = pages.length;
      cancelIdleCallback(request);
    };
  }, [names]);
}
