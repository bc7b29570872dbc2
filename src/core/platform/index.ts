import { look } from './look';

/** Which of the two looks this app has. In the browser both exist side by side. */
export { look };
export type Look = typeof look;
export const isIos = look === 'ios';
export const isAndroid = look === 'android';
