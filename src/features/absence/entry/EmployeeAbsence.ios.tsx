/*
 * Puts the absence form two stacks deep and clears its parameters when the user leaves. The inner
 * stack holds the form and the video player, the outer one adds the substitute filters.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ASSIGN_SUB_FILTERS_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
  VIDEO_PLAYER_SCREEN,
} from '#/core/routes/routeNames';
import { AssignSubstituteFilters } from '#/features/vacancy';
import { VideoPlayer } from '#/ui/attachments/VideoPlayer';
import { innerStack } from '#/ui/page/innerStack';
import { AbsenceV2Router } from '../router/AbsenceV2Router';
import { useCleanAbsence } from './useForgetAbsence';

const CreateEmployeeAbsenceFormStack = createNativeStackNavigator({
  initialRouteName: EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  // A swipe would leave what was typed behind.
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE]: { screen: AbsenceV2Router, initialParams: { editingAbsence: null } },
    [VIDEO_PLAYER_SCREEN]: VideoPlayer,
  },
}).getComponent();

/**
 * The filters lie beside the inner stack, so opening them leaves the form mounted underneath.
 */
const Pages = createNativeStackNavigator({
  initialRouteName: EMPLOYEE_CREATE_ABSENCE_ROUTE,
  screenOptions: { headerShown: false },
  screens: {
    [EMPLOYEE_CREATE_ABSENCE_ROUTE]: innerStack(CreateEmployeeAbsenceFormStack),
    [ASSIGN_SUB_FILTERS_ROUTE]: AssignSubstituteFilters,
  },
}).getComponent();

function CreateEmployeeAbsenceStack() {
  // Focus is that of the screen around both stacks. The parameters it sets name both levels, first
  // the inner stack's route and then the form's, so a renamed route must change there too.
  useCleanAbsence();
  return <Pages />;
}

/** Where employees enter and change their own absences. */
export { CreateEmployeeAbsenceStack as EmployeeAbsence };
