import { useEffect } from 'react';

let lastFocused: EventTarget | null = null;
document.addEventListener('focusin', ({ target }) => {
  lastFocused = target;
});

/** What has the focus, or has just lost it since it can't be pressed while the window is open. */
function findOpener() {
  if (!(lastFocused instanceof HTMLElement)) return undefined;
  return lastFocused === document.activeElement || lastFocused.matches(':disabled') ? lastFocused : undefined;
}

/** Returns what gives the focus back, unless something else has taken it. */
function keepFocus() {
  const opener = findOpener();
  return () => {
    // The opener can be pressed again when its owner has heard that the window has gone.
    setTimeout(() => {
      if (document.activeElement === document.body) opener?.focus();
    });
  };
}

/** Leads the keyboard back to what has opened a window. */
export const useFocusReturn = (isOpen: boolean) => useEffect(() => (isOpen ? keepFocus() : undefined), [isOpen]);
