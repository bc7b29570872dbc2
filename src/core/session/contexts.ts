import { createContext } from 'react';
import type { GetUrgentPostsQuery } from './operations.generated';
import type { UserProfile } from './user';

export type UrgentPost = NonNullable<NonNullable<NonNullable<GetUrgentPostsQuery['post']>['userPosts']>[number]>;

/** The signed-in person; nobody before the first answer and after sign-out. */
export const UserContext = createContext<UserProfile | undefined>(undefined);

/** Asks for the signed-in person again, while they could not be loaded. */
export const RetryUserContext = createContext<(() => void) | undefined>(undefined);

/** How many notifications are unread, once that is known. Only the iOS router provides it. */
export const NotificationsCountContext = createContext<number | undefined>(undefined);

export const UrgentPostsContext = createContext<UrgentPost[]>([]);
