import { useEffect, useRef } from 'react';
import { isIos } from '#/core/platform';
import { announce } from './announce';
import { useIsInFront } from './modals/windowPlace';

type News = string | false | undefined;

/** Has the screen reader say a text that has come or changed, as soon as nothing lies over it; of quick changes the last. */
export function useAnnouncement(news: News) {
  const isInFront = useIsInFront();
  const said = useRef<News>(undefined);
  useEffect(() => {
    if (!news) said.current = undefined;
    if (!news || !isInFront || news === said.current) return;
    return announce(news, () => {
      said.current = news;
    });
  }, [news, isInFront]);
}

/**
 * For a view or a text that comes or changes while people are elsewhere on the page: `<Text {...useLiveRegion(news)}>`.
 * Android reads what stands in it, an iPhone the `news`.
 */
export function useLiveRegion(news: News) {
  useAnnouncement(isIos && news);
  return liveRegion;
}

// Android would take a view that only holds others out of the tree, and with it what makes it heard.
const liveRegion = { accessibilityLiveRegion: 'polite', collapsable: false } as const;
