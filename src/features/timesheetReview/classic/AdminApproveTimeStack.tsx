import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ADMIN_APPROVE_TIME_TIMESHEET_INBOX_SCREEN,
  ADMIN_APPROVE_TIME_TIMESHET_SCREEN,
} from '#/core/routes/routeNames';
import { TimesheetApprove } from './approval/TimesheetApprove';
import { TimesheetsInbox } from './inbox/TimesheetsInbox';

/** The classic timesheets that wait for an administrator, and the decision on one of them. */
export const AdminApproveTimeStack = createNativeStackNavigator({
  initialRouteName: ADMIN_APPROVE_TIME_TIMESHEET_INBOX_SCREEN,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [ADMIN_APPROVE_TIME_TIMESHEET_INBOX_SCREEN]: TimesheetsInbox,
    [ADMIN_APPROVE_TIME_TIMESHET_SCREEN]: TimesheetApprove,
  },
}).getComponent();
