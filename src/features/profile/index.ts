/*
 * Gives the rest of the app the profile's hooks and types, and loads the page itself by a dynamic
 * import.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { GetUserByIdDocument, useUpdateUserMutation } from './operations.generated';
export { useChangeUser } from './useChangeUser';
export { type UserRecord, useGetUser } from './useGetUser';
export { getPreferenceInput, type NotificationPreference } from './userUpdate';

export const ProfileStack = lazyPage(async () => (await import('./ProfileStack')).ProfileStack);
