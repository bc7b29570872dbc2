import { createContext, use } from 'react';
import { UrgentPostsContext } from '#/core/unread/contexts';

/** Whether a band lies above everything that is drawn here, and keeps it clear of the status bar. */
export const IsBelowBandContext = createContext(false);

/** Whether a page begins at the status bar. Urgent posts stand above it, and keep clear of the bar themselves. */
export const useIsTopmost = () => {
  const isBelowBand = use(IsBelowBandContext);
  return use(UrgentPostsContext).length === 0 && !isBelowBand;
};
