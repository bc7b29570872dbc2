import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ADMIN_APPROVAL,
  ADMIN_APPROVE_TIME_STACK,
  ADMIN_APPROVE_TIME_V2,
  ADMIN_TASKS_LIST,
  VERIFY_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { AdminApprovalStack } from '#/features/approvals';
import { AdminApproveTimeStack, AdminApproveTimeV2Stack } from '#/features/timesheetReview';
import { AdminVerify } from '#/features/verification';
import { innerStack } from '#/ui/page/innerStack';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AdminTasksList } from './AdminTasksList';

/** The work that waits for an administrator, in one tab. */
export const AdminTasks = createNativeStackNavigator({
  initialRouteName: ADMIN_TASKS_LIST,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [ADMIN_TASKS_LIST]: renderOnlyWhenFocused(AdminTasksList),
    [ADMIN_APPROVAL]: innerStack(AdminApprovalStack),
    [VERIFY_ADMIN_ROUTE]: innerStack(AdminVerify),
    [ADMIN_APPROVE_TIME_STACK]: innerStack(AdminApproveTimeStack),
    [ADMIN_APPROVE_TIME_V2]: innerStack(AdminApproveTimeV2Stack),
  },
}).getComponent();
