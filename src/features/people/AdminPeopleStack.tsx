/*
 * Builds the native stack for the people pages, from the list to a person and on to the pages
 * about that person. Headers are off for the whole stack; outside iOS the list alone turns its own
 * on again, with a `PageHeader`. The Android transitions are spread in only there, as spreading
 * `false` on iOS adds nothing. `getComponent` turns the finished configuration into a component
 * that can be rendered.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import {
  ADMIN_PEOPLE,
  ADMIN_PEOPLE_LIST_ROUTE,
  PERSON_EMPLOYEE_ALL_ABSENCES,
  PERSON_ROUTE,
  PERSON_SUB_ALL_ASSIGNMENTS,
  PERSON_SUB_AVAILABLE_ASSIGNMENTS,
  PROFILE_FOR_SUBSTITUTES,
} from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { PersonEmployeeAllAbsences } from './employee/PersonEmployeeAllAbsences';
import { AdminPeople } from './list/AdminPeople';
import { PersonScreen } from './person/PersonScreen';
import { PersonSubAllAssignments } from './substitute/PersonSubAllAssignments';
import { PersonSubAvailableAssignments } from './substitute/PersonSubAvailableAssignments';
import { ProfileForSubstitutes } from './substitute/ProfileForSubstitutes';

/**
 * The list goes by another route name on each platform. Both the initial route and the screen's
 * key use this constant, so the stack can't start on a name that it doesn't have.
 */
const listRoute = isIos ? ADMIN_PEOPLE : ADMIN_PEOPLE_LIST_ROUTE;

/** The people of the organisation, and what there is to know of each. */
export const AdminPeopleStack = createNativeStackNavigator({
  initialRouteName: listRoute,
  screenOptions: { ...(!isIos && ANDROID_DEFAULT_SCREENS_TRANSITIONS), headerShown: false },
  screens: {
    [listRoute]: {
      screen: AdminPeople,
      options: isIos ? {} : { headerShown: true, header: () => <PageHeader title={t('people')} /> },
    },
    [PERSON_ROUTE]: PersonScreen,
    [PROFILE_FOR_SUBSTITUTES]: ProfileForSubstitutes,
    [PERSON_SUB_ALL_ASSIGNMENTS]: PersonSubAllAssignments,
    [PERSON_SUB_AVAILABLE_ASSIGNMENTS]: PersonSubAvailableAssignments,
    [PERSON_EMPLOYEE_ALL_ABSENCES]: PersonEmployeeAllAbsences,
  },
}).getComponent();
