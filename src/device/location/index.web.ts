/*
 * Asks the browser for access to the position and for the position itself.
 */
import type { Coordinates } from './index';

export async function hasLocationAccess() {
  const { geolocation, permissions } = globalThis.navigator;
  if (!geolocation) return false;
  const access = await permissions?.query({ name: 'geolocation' });
  // "prompt" counts as access, since the first reading will ask. So does a browser that can't be
  // queried, where the state is undefined.
  return access?.state !== 'denied';
}

/** The browser asks the person by itself, with the first reading. */
export const askForLocationAccess = hasLocationAccess;

export const readPosition = () =>
  new Promise<Coordinates>((resolve, reject) => {
    const { geolocation } = globalThis.navigator;
    // `maximumAge: 0` refuses a remembered position; a failure rejects with the browser's own
    // error.
    geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      reject,
      { enableHighAccuracy: true, maximumAge: 0 },
    );
  });
