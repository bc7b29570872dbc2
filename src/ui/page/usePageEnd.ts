import { createContext, use } from 'react';

/** How much of a page's lower end the phone draws its own buttons over. */
export const PageEndContext = createContext(0);

/** For what scrolls down to the lower edge: it pads its own end by so much. `PageFrame` and the kit's lists do. */
export const usePageEnd = () => use(PageEndContext);
