/*
 * Builds the stack of the schedule's pages, starting at the list of upcoming assignments, with no
 * header from the navigator on any of them.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ASSIGNMENT_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  VIDEO_PLAYER_SCREEN,
} from '#/core/routes/routeNames';
import { VideoPlayer } from '#/ui/attachments/VideoPlayer';
import { ScheduleAssignmentMultipleDays } from './ScheduleAssignmentMultipleDays';
import { ScheduleAssignmentScreen } from './ScheduleAssignmentScreen';
import { ScheduleUpcomingScreen } from './ScheduleUpcomingScreen';

/**
 * Swiping back is off for the whole stack. A screen's own options win over `screenOptions`, which
 * is how the video player alone gets the gesture back.
 */
export const ScheduleScreen = createNativeStackNavigator({
  initialRouteName: MY_ASSIGNMENTS_ROUTE,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [MY_ASSIGNMENTS_ROUTE]: ScheduleUpcomingScreen,
    [ASSIGNMENT_ROUTE]: ScheduleAssignmentScreen,
    [SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS]: ScheduleAssignmentMultipleDays,
    [VIDEO_PLAYER_SCREEN]: { screen: VideoPlayer, options: { gestureEnabled: true } },
  },
}).getComponent();
