/*
 * Makes the profile page the one screen of a stack, under its route.
 */
import { EDIT_PROFILE_ROUTE } from '#/core/routes/routeNames';
import { createSingleScreenStack } from '#/ui/page/createSingleScreenStack';
import { EditProfileUI } from './EditProfileUI';

export const ProfileStack = createSingleScreenStack(EDIT_PROFILE_ROUTE, EditProfileUI);
