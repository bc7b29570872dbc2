import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ADMIN_TIMESHEETS_V2_LIST_SCREEN, ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN } from '#/core/routes/routeNames';
import { innerStack } from '#/ui/page/innerStack';
import { AdminSingleTimesheetV2Stack } from './AdminSingleTimesheetV2Stack';
import { AdminTimesheetsV2ListStack } from './AdminTimesheetsV2ListStack';

/** All employees' timesheets, and one of them. */
export const AdminTimesheetsV2Stack = createNativeStackNavigator({
  initialRouteName: ADMIN_TIMESHEETS_V2_LIST_SCREEN,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [ADMIN_TIMESHEETS_V2_LIST_SCREEN]: innerStack(AdminTimesheetsV2ListStack),
    [ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN]: AdminSingleTimesheetV2Stack,
  },
}).getComponent();
