import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useId, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { isIos } from '#/core/platform';

/**
 * Where windows stand: on the pages, or on another window. An iPhone shows one at a time in each place and refuses a
 * second for good, so the next waits there until the one before it has gone.
 */
export function createWindowPlace() {
  let windows: readonly string[] = [];
  const watchers = new Set<() => void>();
  const change = (next: typeof windows) => {
    windows = next;
    for (const tell of watchers) tell();
  };
  return {
    watch(tell: () => void) {
      watchers.add(tell);
      return () => void watchers.delete(tell);
    },
    isTaken: () => windows.length > 0,
    mayOpen: (id: string) => !isIos || windows[0] === id,
    /** For as long as the window is wanted or still there. Returns what gives the place up. */
    enter(id: string) {
      change([...windows, id]);
      return () => change(windows.filter((other) => other !== id));
    },
  };
}

/** What a window opens on, and whether that is there to stay. */
export const WindowGround = createContext({ place: createWindowPlace(), isOpen: true });

/** A closed window is still there until the phone draws its next picture. */
const LEAVING_MS = 50;

/**
 * Whether a window that its owner wants `visible` should be open now, and the ground that it is for others. `isPresent`
 * says whether it is there, also on its way out.
 */
export function useWindowPlace(visible: boolean, isPresent: boolean) {
  const id = useId();
  const { place, isOpen: hasGround } = useContext(WindowGround);
  const isPageInFront = useIsPageInFront();
  const isWanted = visible && hasGround && isPageInFront;

  const [isThere, setIsThere] = useState(false);
  if (isPresent && !isThere) setIsThere(true);
  useEffect(() => {
    if (isPresent || !isThere) return;
    const timer = setTimeout(setIsThere, LEAVING_MS, false);
    return () => clearTimeout(timer);
  }, [isPresent, isThere]);
  const needsPlace = isWanted || isThere;
  useLayoutEffect(() => {
    if (needsPlace) return place.enter(id);
  }, [needsPlace, place, id]);

  const [above] = useState(createWindowPlace);
  const isCarrying = useSyncExternalStore(above.watch, above.isTaken);
  const mayOpen = useSyncExternalStore(place.watch, () => place.mayOpen(id));
  return { isWanted, isOpen: mayOpen && (isWanted || isCarrying), ground: { place: above, isOpen: isWanted } };
}

/** Whether people can reach what stands here: its page is in front, and no window lies over it. */
export function useIsInFront() {
  const { place, isOpen } = useContext(WindowGround);
  const isPageInFront = useIsPageInFront();
  const isCovered = useSyncExternalStore(place.watch, place.isTaken);
  return isPageInFront && isOpen && !isCovered;
}

/** Whether the page that this belongs to is in front. What belongs to none always is. */
function useIsPageInFront() {
  const page = useContext(NavigationContext);
  const watch = (tell: () => void) => {
    const stops = page ? [page.addListener('focus', tell), page.addListener('blur', tell)] : [];
    return () => {
      for (const stop of stops) stop();
    };
  };
  return useSyncExternalStore(watch, () => page?.isFocused() ?? true);
}
