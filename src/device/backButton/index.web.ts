import { goBack, navigationRef } from '#/core/routes/navigationRef';

let handlers: (() => void)[] = [];

/** The Escape key stands in for Android's back button. As there, only the handler that came last runs, else a page closes. */
export const onBackPress = (handler: () => void) => {
  const added = () => handler();
  handlers = [...handlers, added];
  return () => {
    handlers = handlers.filter((other) => other !== added);
  };
};

const closePage = () => {
  if (navigationRef.isReady() && navigationRef.canGoBack()) goBack();
};

export const pressBack = () => (handlers.at(-1) ?? closePage)();

// A dialog keeps the key to itself, and an open drawer has closed by it before its turn comes here.
const getPages = () => navigationRef.current?.getRootState();
let pages: ReturnType<typeof getPages>;
globalThis.addEventListener?.('keyup', () => (pages = getPages()), { capture: true });
globalThis.addEventListener?.('keyup', ({ key }) => {
  if (key === 'Escape' && getPages() === pages) pressBack();
});
