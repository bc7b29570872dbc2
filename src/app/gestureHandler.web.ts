// The browser has no use for it before the pages that it belongs to.
export {};
