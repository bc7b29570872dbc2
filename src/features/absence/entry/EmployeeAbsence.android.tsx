/*
 * Wraps a static stack, which begins with the absence form, in a component that blanks the form's
 * parameters when the user leaves.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ASSIGN_SUB_FILTERS_ROUTE, EMPLOYEE_ABSENCE_MAIN_ROUTE, VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { AssignSubstituteFilters } from '#/features/vacancy';
import { VideoPlayer } from '#/ui/attachments/VideoPlayer';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { AbsenceV2Router } from '../router/AbsenceV2Router';
import { useResetAbsence } from './useForgetAbsence';

const Pages = createNativeStackNavigator({
  initialRouteName: EMPLOYEE_ABSENCE_MAIN_ROUTE,
  screenOptions: { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, headerShown: false },
  screens: {
    [EMPLOYEE_ABSENCE_MAIN_ROUTE]: AbsenceV2Router,
    [ASSIGN_SUB_FILTERS_ROUTE]: AssignSubstituteFilters,
    [VIDEO_PLAYER_SCREEN]: VideoPlayer,
  },
}).getComponent();

/** Where employees enter and change their own absences. */
export function EmployeeAbsence() {
  // Called outside the stack, so focus is that of the screen around it: opening the filters or a
  // video within the stack doesn't count as leaving.
  useResetAbsence({ screen: EMPLOYEE_ABSENCE_MAIN_ROUTE });
  return <Pages />;
}
