import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';

const doNothing = () => {};

/** Android's back button doesn't leave the screen. */
export const useDisableBackAndroid = () => useOnBackAndroid({ cb: doNothing });
