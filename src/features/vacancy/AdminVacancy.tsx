/*
 * Joins the pages for entering a vacancy into one native stack that opens at the form, and ties
 * the clearing of the entered data to that stack.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  ADMIN_CREATE_VACANCY_EDIT_ACC_CODES,
  ADMIN_CREATE_VACANCY_EDIT_DAY,
  PREARRANGE_SUB_FOR_VACANCY_ROUTE,
  VACANCY_NOTES_ROUTE,
} from '#/core/routes/routeNames';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import {
  AdminCreateVacancy,
  AdminCreateVacancyEditAccCodes,
  AdminCreateVacancyEditDays,
  PrearrangeSubForVacancy,
  VacancyNotes,
} from './pages';
import { useCleanVacancy } from './useCleanVacancy';

/**
 * Built once, outside the component: a navigator created during rendering would be a new component
 * each time and lose its open pages.
 */
const Pages = createNativeStackNavigator({
  initialRouteName: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  screenOptions: { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, headerShown: false },
  screens: {
    [ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT]: AdminCreateVacancy,
    [VACANCY_NOTES_ROUTE]: VacancyNotes,
    [PREARRANGE_SUB_FOR_VACANCY_ROUTE]: PrearrangeSubForVacancy,
    [ADMIN_CREATE_VACANCY_EDIT_DAY]: AdminCreateVacancyEditDays,
    [ADMIN_CREATE_VACANCY_EDIT_ACC_CODES]: AdminCreateVacancyEditAccCodes,
  },
}).getComponent();

/** Where an administrator enters and changes vacancies in the Android look. Left, it forgets them. */
export function AdminVacancy() {
  // Called above the navigator, so the hook stays mounted while the person moves between the form
  // and its other pages.
  useCleanVacancy({ screen: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT });
  return <Pages />;
}
