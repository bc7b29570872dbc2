import { createContext } from 'react';
import type { GetUrgentPostsQuery } from './operations.generated';

export type UrgentPost = NonNullable<NonNullable<NonNullable<GetUrgentPostsQuery['post']>['userPosts']>[number]>;

/** The bulletin posts that wait for the person's acknowledgement. */
export const UrgentPostsContext = createContext<UrgentPost[]>([]);

/** How many notifications are unread, once that is known. Only the iOS router provides it. */
export const NotificationsCountContext = createContext<number | undefined>(undefined);
