import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { isIos } from '#/core/platform';
import {
  VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE_ROOT,
  VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { keepPlace } from '#/ui/lists/keepPlace';
import type { ListPlace } from '#/ui/lists/listPlace';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { AdminVerifyAssignmentsDetails } from './day/AdminVerifyAssignmentsDetails';
import { AdminVerifyAssignmentsListByDate } from './day/AdminVerifyAssignmentsListByDate';
import { SubAssignmentsAdminVerify } from './summary/SubAssignmentsAdminVerify';

// On Android the menu's row has the name that the iOS stack gives its first page.
const SUMMARY = isIos ? VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE : VERIFY_SUB_ASSIGNMENTS_ADMIN_ROUTE_ROOT;

/** In the Android look the lists keep their choices while a page lies over them. */
const keptInAndroid = (List: ComponentType<{ place: ListPlace }>) =>
  keepPlace(isIos ? renderOnlyWhenFocused(List) : List);

/** Where an administrator confirms, day by day, who has stood in for whom and how it is paid. */
export const AdminVerify = createNativeStackNavigator({
  initialRouteName: SUMMARY,
  screenOptions: { ...(!isIos && ANDROID_DEFAULT_SCREENS_TRANSITIONS), headerShown: false },
  screens: {
    [SUMMARY]: keptInAndroid(SubAssignmentsAdminVerify),
    [VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE]: keptInAndroid(AdminVerifyAssignmentsListByDate),
    [VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE]: AdminVerifyAssignmentsDetails,
  },
}).getComponent();
