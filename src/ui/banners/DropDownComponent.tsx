import { type Ref, useEffect, useImperativeHandle } from 'react';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import { announce } from '../announce';
import type { DropDown } from '../notify';
import { DropDownBanner, showNotice, useNotice } from './DropDownBanner';

const CLOSES_AFTER_MS = 4000;
/** What a page says as it closes belongs to the next one too. */
const BELONGS_TO_NEXT_PAGE_MS = 1000;

const openPage = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);

/** The banner that drops from the top of the screen. A new message takes the place of the one that shows. */
export const DropDownComponent = ({ ref }: { ref?: Ref<DropDown> }) => {
  const notice = useNotice();

  useImperativeHandle(ref, () => ({ alert: (type, title, message) => showNotice({ type, title, message }) }), []);
  useEffect(() => () => showNotice(null), []);

  useEffect(() => {
    if (!notice) return;
    const close = () => showNotice(null);
    const timer = setTimeout(close, CLOSES_AFTER_MS);
    if (isIos) announce(`${notice.title} ${notice.message}`);
    // Whoever has read it and goes on would find the next page's title covered.
    const shownAt = performance.now();
    let page = openPage();
    const stopWatching = navigationRef.addListener('state', () => {
      const next = openPage();
      if (next !== page && performance.now() - shownAt > BELONGS_TO_NEXT_PAGE_MS) close();
      page = next;
    });
    return () => {
      clearTimeout(timer);
      stopWatching();
    };
  }, [notice]);

  return <DropDownBanner />;
};
