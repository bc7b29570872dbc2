import type { NavigationState, PartialState } from '@react-navigation/native';
import { useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

/** As long as pages and dialogs take to come and go. The second tap of two falls within it. */
const TRANSITION_MS = 350;

let timer: ReturnType<typeof setTimeout> | undefined;
const watchers = new Set<() => void>();

const watch = (tell: () => void) => {
  watchers.add(tell);
  return () => void watchers.delete(tell);
};
const isHolding = () => timer !== undefined;
const setTimer = (next?: typeof timer) => {
  timer = next;
  for (const tell of watchers) tell();
};

/**
 * Nothing takes a press for the length of a transition: the second tap of two was meant for what has just gone.
 * Pages, modals, menus and swiped rows call it themselves.
 */
export function holdPresses() {
  clearTimeout(timer);
  setTimer(setTimeout(setTimer, TRANSITION_MS));
}

type State = NavigationState | PartialState<NavigationState>;

type Props = {
  /** The root navigator's state, with all that lies in it: presses are held when a page comes or goes. */
  pages?: State;
  /** Whether the window that the shield lies in is open: presses are held when that changes. */
  isOpen?: boolean;
};

/** Lies over everything in its window while presses are held. Each window needs one of its own, as its last child. */
export const PressShield = ({ pages, isOpen = false }: Props) => {
  const last = useRef(pages);
  useLayoutEffect(() => {
    if (hasMoved(last.current, pages)) holdPresses();
    last.current = pages;
  }, [pages]);

  useLayoutEffect(() => {
    if (!isOpen) return;
    holdPresses();
    return holdPresses;
  }, [isOpen]);

  // Android leaves out views that show nothing, unless told otherwise.
  return useSyncExternalStore(watch, isHolding) && <View collapsable={false} style={styles.shield} />;
};

/** Tabs change places without a transition: people may go from one to the next as fast as they like. */
function hasMoved(before?: State, after?: State): boolean {
  const from = before?.routes[before.index ?? 0];
  const to = after?.routes[after.index ?? 0];
  if (!from || !to) return false;
  if (isMenuOpen(before) !== isMenuOpen(after)) return true;
  return from.key === to.key ? hasMoved(from.state, to.state) : after?.type !== 'tab';
}

/** A drawer notes in its history that it is open. */
const isMenuOpen = (state?: State) =>
  state?.history?.some((entry) => typeof entry === 'object' && entry !== null && 'status' in entry) ?? false;

const styles = StyleSheet.create({
  // In the browser, a dialog that takes no more presses itself leaves them to what lies in it.
  shield: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, pointerEvents: 'auto' },
});
