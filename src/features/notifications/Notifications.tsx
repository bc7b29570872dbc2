/*
 * Builds the stack of the inbox: it begins with the list, and the page of an assignment that a
 * notification is about comes above it. Being in the same stack, that page leads back to the list.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import { NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS, NOTIFICATIONS_LIST_ROUTE } from '#/core/routes/routeNames';
import { NotificationsAssignmentMultipleDays } from '#/features/jobs';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { NotificationsScreen } from './list/NotificationsScreen';

/**
 * The list draws its header itself, with its command to mark all, so a native one would stand
 * there twice.
 */
export const Notifications = createNativeStackNavigator({
  initialRouteName: NOTIFICATIONS_LIST_ROUTE,
  screenOptions: {
    ...(isIos ? undefined : ANDROID_DEFAULT_SCREENS_TRANSITIONS),
    headerShown: false,
    gestureEnabled: false,
  },
  screens: {
    [NOTIFICATIONS_LIST_ROUTE]: NotificationsScreen,
    [NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS]: NotificationsAssignmentMultipleDays,
  },
}).getComponent();
