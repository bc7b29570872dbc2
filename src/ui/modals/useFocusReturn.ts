/** Phones lead their screen readers back by themselves. */
export const useFocusReturn = (_isOpen: boolean) => {};
