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

const isDialogOpen = () => document.querySelector('[role="dialog"][aria-modal="true"]') !== null;

// An open drawer has closed by the key before its turn comes here.
// The same state may come as another object each time.
const getPages = () => JSON.stringify(navigationRef.current?.getRootState());
let pages: string | undefined;
const hearFirst = (event: KeyboardEvent) => {
  pages = getPages();
  // A dialog keeps the key to itself, but the drawer beneath it would hear of it earlier.
  if (event.key !== 'Escape' || event.target === document || !isDialogOpen()) return;
  event.stopPropagation();
  document.dispatchEvent(new KeyboardEvent('keyup', event));
};
globalThis.addEventListener?.('keyup', hearFirst, { capture: true });
globalThis.addEventListener?.('keyup', ({ key }) => {
  if (key === 'Escape' && getPages() === pages) pressBack();
});
