/*
 * Joins the main check-in screen and the location screen in one stack without headers, so that the
 * two can pass positions and locations as route params.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { CheckInRoutes } from '#/core/routes/routeNames';
import { LocationSelectionScreen } from './LocationSelectionScreen';
import { MainCheckInScreen } from './MainCheckInScreen';

export const CheckInStack = createNativeStackNavigator({
  initialRouteName: CheckInRoutes.default,
  screenOptions: { headerShown: false },
  screens: { [CheckInRoutes.default]: MainCheckInScreen, [CheckInRoutes.locationSelection]: LocationSelectionScreen },
}).getComponent();
