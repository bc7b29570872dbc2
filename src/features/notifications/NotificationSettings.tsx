/*
 * Builds the stack that holds the notification settings and the page on which a sound is chosen.
 * Both pages go without a native header and a back gesture, and only Android gets the transitions
 * of the theme.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import {
  CHANGE_NOTIFICATIONS_ROUTE,
  NOTIFICATION_SETTINGS_EDIT_SOUND,
  NOTIFICATIONS_SETTINGS_MAIN_ROUTE,
} from '#/core/routes/routeNames';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { NotificationSettingsEditSound } from './preferences/NotificationSettingsEditSound';
import { NotificationSettingsScreen } from './preferences/NotificationSettingsScreen';

/**
 * The first screen is registered under another name on iOS than on Android, so whoever navigates
 * to it by name has to choose by platform too.
 */
export const NotificationSettings = createNativeStackNavigator({
  screenOptions: {
    ...(isIos ? undefined : ANDROID_DEFAULT_SCREENS_TRANSITIONS),
    headerShown: false,
    gestureEnabled: false,
  },
  screens: {
    [isIos ? NOTIFICATIONS_SETTINGS_MAIN_ROUTE : CHANGE_NOTIFICATIONS_ROUTE]: NotificationSettingsScreen,
    [NOTIFICATION_SETTINGS_EDIT_SOUND]: NotificationSettingsEditSound,
  },
}).getComponent();
