/** A browser puts its keyboard away by itself. */
export const KeyboardDone = () => null;
