/*
 * Builds the iOS stack of the availability pages, which starts at the week. Editing a weekday and
 * adding an exception are pages here. The Android stack has no such routes, so code that runs on
 * both platforms can't navigate to them.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ADD_NON_RECURRING_EVENT_ROUTE,
  EDIT_AVAILABILITY_ROUTE,
  MY_AVAILABILITY_ROUTE,
  NON_RECURRING_EVENT_ROUTE,
} from '#/core/routes/routeNames';
import { AddNonReccuringEvent } from './exceptions/AddNonRecurringEvent';
import { NonRecurringEvent } from './exceptions/NonRecurringEvent';
import { EditAvailableDay } from './week/EditAvailableDay';
import { MyAvailability } from './week/MyAvailability';

export const AvailabilityScreen = createNativeStackNavigator({
  initialRouteName: MY_AVAILABILITY_ROUTE,
  screenOptions: { headerShown: false },
  screens: {
    [MY_AVAILABILITY_ROUTE]: MyAvailability,
    [EDIT_AVAILABILITY_ROUTE]: EditAvailableDay,
    [NON_RECURRING_EVENT_ROUTE]: NonRecurringEvent,
    [ADD_NON_RECURRING_EVENT_ROUTE]: AddNonReccuringEvent,
  },
}).getComponent();
