import { createContext } from 'react';
import type { UserProfile } from './person';

/** The signed-in person; nobody before the first answer and after sign-out. */
export const UserContext = createContext<UserProfile | undefined>(undefined);

/** Why the signed-in person could not be loaded, and another try; nothing once they are known. */
export interface UserFailure {
  error: unknown;
  onRetry: () => void;
}

export const UserFailureContext = createContext<UserFailure | undefined>(undefined);
