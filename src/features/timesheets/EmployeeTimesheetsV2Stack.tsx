import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_LIST_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
} from '#/core/routes/routeNames';
import { EmployeeCurrentTimesheetV2 } from './EmployeeCurrentTimesheetV2';
import { EmployeeSingleTimesheetV2Stack } from './EmployeeSingleTimesheetV2Stack';
import { TimesheetsListScreen } from './list/TimesheetsListScreen';

/** The timesheets of somebody who fills them in. */
export const EmployeeTimesheetsV2Stack = createNativeStackNavigator({
  initialRouteName: EMPLOYEE_TIMESHEETS_V2_LIST_SCREEN,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [EMPLOYEE_TIMESHEETS_V2_LIST_SCREEN]: TimesheetsListScreen,
    [EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN]: EmployeeSingleTimesheetV2Stack,
    [EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN]: EmployeeCurrentTimesheetV2,
  },
}).getComponent();
