/*
 * Nests two native stacks. The outer one comes from a static config and holds the entry steps as
 * its first screen, next to screens that cover the whole flow. The inner one is written as JSX
 * because its first screen depends on a permission, which has to be read with a hook. Control
 * passes through a gate that shows a loading page until the user's access is there, and the steps
 * are mounted after that.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useCanDo, useMyUserAccess } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ADD_NEW,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_VACANCY_EDIT_ACC_CODES,
  ADMIN_CREATE_VACANCY_EDIT_DAY,
  ASSIGN_SUB_FILTERS_ROUTE,
  CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE,
  CREATE_ABSENCE_FORM_ROUTE,
  PREARRANGE_SUB_FOR_VACANCY_ROUTE,
  VACANCY_NOTES_ROUTE,
  VIDEO_PLAYER_SCREEN,
} from '#/core/routes/routeNames';
import {
  AdminCreateVacancy,
  AdminCreateVacancyEditAccCodes,
  AdminCreateVacancyEditDays,
  AssignSubstituteFilters,
  PrearrangeSubForVacancy,
  VacancyNotes,
} from '#/features/vacancy';
import { VideoPlayer } from '#/ui/attachments/VideoPlayer';
import { innerStack } from '#/ui/page/innerStack';
import { PageLoading } from '#/ui/page/PageLoading';
import { AbsenceV2Router } from '../router/AbsenceV2Router';
import { AddNew } from './AddNew';
import { CreateAbsenceEmployeeList } from './CreateAbsenceEmployeeList';

/**
 * Created once for the module: a navigator made while rendering would be a new component type each
 * time, and React would throw away the steps and their state.
 */
const Steps = createNativeStackNavigator();

/** A message may open the app here before the server has said what the person may do, which decides where it begins. */
const CreateAbsenceStackComponent = () => (useMyUserAccess() ? <AllSteps /> : <PageLoading />);

/** Whoever may create no vacancies has nothing to choose from, and begins with the employees. */
function AllSteps() {
  // The gate above mounts this component once the access is known, so the first answer is already
  // the real one.
  const canDo = useCanDo();
  // State keeps the value of the first render, so the start stays put even if the permissions are
  // loaded again later. With VacancyCreate it is ADD_NEW, without it the employee list.
  const [first] = useState(canDo([PermissionEnum.VacancyCreate]) ? ADD_NEW : CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE);
  return (
    <Steps.Navigator initialRouteName={first} screenOptions={{ headerShown: false, gestureEnabled: false }}>
      <Steps.Screen name={ADD_NEW} component={AddNew} />
      <Steps.Screen name={CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE} component={CreateAbsenceEmployeeList} />
      <Steps.Screen name={ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE} component={AdminCreateVacancy} />
      <Steps.Screen name={ADMIN_CREATE_VACANCY_EDIT_ACC_CODES} component={AdminCreateVacancyEditAccCodes} />
      <Steps.Screen name={VACANCY_NOTES_ROUTE} component={VacancyNotes} />
      <Steps.Screen name={ADMIN_CREATE_VACANCY_EDIT_DAY} component={AdminCreateVacancyEditDays} />
      <Steps.Screen
        name={ABSENCE_CREATE_EDIT_FORM_ROUTE}
        component={AbsenceV2Router}
        initialParams={{ editingAbsence: null }}
      />
    </Steps.Navigator>
  );
}

/** Where an administrator enters and changes absences and vacancies. */
export const AdminAbsence = createNativeStackNavigator({
  initialRouteName: CREATE_ABSENCE_FORM_ROUTE,
  screenOptions: { headerShown: false },
  screens: {
    [CREATE_ABSENCE_FORM_ROUTE]: innerStack(CreateAbsenceStackComponent),
    [PREARRANGE_SUB_FOR_VACANCY_ROUTE]: PrearrangeSubForVacancy,
    [ASSIGN_SUB_FILTERS_ROUTE]: AssignSubstituteFilters,
    [VIDEO_PLAYER_SCREEN]: VideoPlayer,
  },
}).getComponent();
