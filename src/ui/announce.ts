import { AccessibilityInfo } from 'react-native';

/** The closing of a dialog or a page, which is read out too, comes first. */
const SETTLES_MS = 500;

/** Has the screen reader say a text that doesn't stay on the page. Returns what takes it back until then. */
export function announce(text: string, onSaid?: () => void) {
  const { announceForAccessibilityWithOptions: say } = AccessibilityInfo;
  const timer = setTimeout(() => {
    // Otherwise an iPhone drops one of two, or cuts it short.
    say(text, { queue: true, priority: 'high' });
    onSaid?.();
  }, SETTLES_MS);
  return () => clearTimeout(timer);
}
