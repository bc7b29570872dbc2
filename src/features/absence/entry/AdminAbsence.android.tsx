import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ASSIGN_SUB_FILTERS_ROUTE,
  CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE,
  VIDEO_PLAYER_SCREEN,
} from '#/core/routes/routeNames';
import { AssignSubstituteFilters } from '#/features/vacancy';
import { VideoPlayer } from '#/ui/attachments/VideoPlayer';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { AbsenceV2Router } from '../router/AbsenceV2Router';
import { CreateAbsenceEmployeeList } from './CreateAbsenceEmployeeList';

/** Where an administrator enters and changes absences. Whoever leaves it finds the employees again. */
export const AdminAbsence = createNativeStackNavigator({
  initialRouteName: CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE,
  screenOptions: { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, headerShown: false },
  screens: {
    [CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE]: CreateAbsenceEmployeeList,
    [ABSENCE_CREATE_EDIT_FORM_ROUTE]: { screen: AbsenceV2Router, initialParams: { editingAbsence: null } },
    [ASSIGN_SUB_FILTERS_ROUTE]: AssignSubstituteFilters,
    [VIDEO_PLAYER_SCREEN]: VideoPlayer,
  },
}).getComponent();
