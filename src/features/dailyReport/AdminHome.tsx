import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import {
  ADMIN_HOME_FILTERS,
  ADMIN_HOME_FILTERS_LOCATION,
  ADMIN_HOME_FILTERS_POSITION,
  ADMIN_HOME_TODAY_ROUTE,
} from '#/core/routes/routeNames';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { AdminHomeFilters } from './filters/AdminHomeFilters';
import { AdminHomeFiltersLocation, AdminHomeFiltersPosition } from './filters/pickers';
import { AdminHomeToday } from './today/AdminHomeToday';

/** Where an administrator's day begins. */
export const AdminHome = createNativeStackNavigator({
  initialRouteName: ADMIN_HOME_TODAY_ROUTE,
  screenOptions: { ...(!isIos && ANDROID_DEFAULT_SCREENS_TRANSITIONS), headerShown: false },
  screens: {
    [ADMIN_HOME_TODAY_ROUTE]: AdminHomeToday,
    [ADMIN_HOME_FILTERS]: AdminHomeFilters,
    [ADMIN_HOME_FILTERS_LOCATION]: AdminHomeFiltersLocation,
    [ADMIN_HOME_FILTERS_POSITION]: AdminHomeFiltersPosition,
  },
}).getComponent();
