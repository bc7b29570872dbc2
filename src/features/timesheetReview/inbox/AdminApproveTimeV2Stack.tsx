import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN, ADMIN_APPROVE_TIME_V2_INBOX_SCREEN } from '#/core/routes/routeNames';
import { TimesheetApprove } from '../approval/TimesheetApprove';
import { TimesheetsV2Inbox } from './TimesheetsV2Inbox';

/** The timesheets that wait for an administrator, and the decision on one of them. */
export const AdminApproveTimeV2Stack = createNativeStackNavigator({
  initialRouteName: ADMIN_APPROVE_TIME_V2_INBOX_SCREEN,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [ADMIN_APPROVE_TIME_V2_INBOX_SCREEN]: TimesheetsV2Inbox,
    [ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN]: TimesheetApprove,
  },
}).getComponent();
