import { use } from 'react';
import { UrgentPostsContext } from '#/core/session/contexts';

/** Whether a page begins at the status bar. Urgent posts stand above it, and keep clear of the bar themselves. */
export const useIsTopmost = () => use(UrgentPostsContext).length === 0;
