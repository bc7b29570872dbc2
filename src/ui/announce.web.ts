/** In a browser, live regions speak for themselves. */
export const announce = (_text: string, _onSaid?: () => void) => () => {};
