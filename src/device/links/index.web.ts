const listeners = new Set<(link: string) => void>();

export function onLink(listener: (link: string) => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Taps a link outside the app. */
export function openLink(link: string) {
  for (const listener of listeners) listener(link);
}

/** A browser has no such page. */
export const openPhoneSettings = async () => {};
