/*
 * Gives the app the clock's reducer at once, but its pages only through dynamic imports.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { clockReducer } from './machine';

export const TimeClock = lazyPage(async () => (await import('./TimeClock')).TimeClock);
export const CheckInStack = lazyPage(async () => (await import('./checkIn/CheckInStack')).CheckInStack);
export const MyBarcode = lazyPage(async () => (await import('./barcode/MyBarcode')).MyBarcode);
