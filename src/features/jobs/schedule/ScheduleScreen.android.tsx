/*
 * Builds the stack of the schedule's pages, starting at the list of upcoming assignments. The list
 * and the single day get their headers from here, while the other two pages have the navigator's
 * header switched off. Titles are translated inside the header functions, thus when a header is
 * drawn and not when this module loads.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { navigate } from '#/core/routes/navigationRef';
import {
  ASSIGNMENT_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  VIDEO_PLAYER_SCREEN,
} from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { HeaderBack } from '#/ui/android/HeaderBack';
import { PageHeader } from '#/ui/android/PageHeader';
import { VideoPlayer } from '#/ui/attachments/VideoPlayer';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { ScheduleAssignmentMultipleDays } from './ScheduleAssignmentMultipleDays';
import { ScheduleAssignmentScreen } from './ScheduleAssignmentScreen';
import { ScheduleUpcomingScreen } from './ScheduleUpcomingScreen';

/**
 * The page of a whole assignment has a titled frame itself; with the navigator's header it would
 * show two.
 */
const ownHeader = { headerShown: false } as const;

export const ScheduleScreen = createNativeStackNavigator({
  initialRouteName: MY_ASSIGNMENTS_ROUTE,
  screenOptions: ANDROID_DEFAULT_SCREENS_TRANSITIONS,
  screens: {
    [MY_ASSIGNMENTS_ROUTE]: {
      screen: ScheduleUpcomingScreen,
      options: { header: () => <PageHeader title={t('mySchedule')} /> },
    },
    [ASSIGNMENT_ROUTE]: {
      screen: ScheduleAssignmentScreen,
      options: {
        // Goes to the list by name and not one step back, so the target doesn't depend on which
        // page opened this one.
        header: () => (
          <HeaderBack title={t('scheduledAssignments')} onPress={() => navigate(MY_ASSIGNMENTS_ROUTE, {})} />
        ),
      },
    },
    [SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS]: { screen: ScheduleAssignmentMultipleDays, options: ownHeader },
    [VIDEO_PLAYER_SCREEN]: { screen: VideoPlayer, options: ownHeader },
  },
}).getComponent();
