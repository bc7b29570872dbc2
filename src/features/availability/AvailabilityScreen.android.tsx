/*
 * Builds the Android stack of the availability pages, which starts at the week. Two screens are
 * enough, since on Android editing happens in dialogs over a page and needs no route of its own.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { MY_AVAILABILITY_ROUTE, NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { NonRecurringEvent } from './exceptions/NonRecurringEvent';
import { MyAvailability } from './week/MyAvailability';

export const AvailabilityScreen = createNativeStackNavigator({
  initialRouteName: MY_AVAILABILITY_ROUTE,
  screenOptions: { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, headerShown: false },
  screens: {
    [MY_AVAILABILITY_ROUTE]: MyAvailability,
    [NON_RECURRING_EVENT_ROUTE]: NonRecurringEvent,
  },
}).getComponent();
