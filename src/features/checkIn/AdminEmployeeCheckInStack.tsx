import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useLayoutEffect, useState } from 'react';
import { isIos } from '#/core/platform';
import {
  ADMIN_EMPLOYEE_CHECK_IN,
  ADMIN_EMPLOYEE_CHECK_IN_DETAIL,
  ADMIN_EMPLOYEE_CHECK_IN_FILTERS_LOCATION,
  ADMIN_EMPLOYEE_CHECK_IN_FILTERS_POSITION,
} from '#/core/routes/routeNames';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { useToday } from '#/core/time/useToday';
import { createListPlace } from '#/ui/lists/listPlace';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { AdminEmployeeCheckInListActions, selectAdminEmployeeCheckInList } from './adminEmployeeCheckInList';
import { AdminEmployeeCheckInDetail } from './details/AdminEmployeeCheckInDetail';
import { AdminEmployeeCheckInFilters } from './filters/AdminEmployeeCheckInFilters';
import { AdminEmployeeCheckInListFiltersLocations, AdminEmployeeCheckInListFiltersPosTypes } from './filters/pickers';
import { AdminEmployeeCheckList } from './list/AdminEmployeeCheckList';
import type { CheckInPages } from './list/checkInPages';
import { KeptListContext } from './list/KeptList';

const Stack = createNativeStackNavigator();

const pages = {
  list: { name: ADMIN_EMPLOYEE_CHECK_IN, component: AdminEmployeeCheckList },
  filters: { name: ADMIN_EMPLOYEE_CHECK_IN, component: AdminEmployeeCheckInFilters },
  detail: { name: ADMIN_EMPLOYEE_CHECK_IN_DETAIL, component: AdminEmployeeCheckInDetail },
  locationPicker: {
    name: ADMIN_EMPLOYEE_CHECK_IN_FILTERS_LOCATION,
    component: AdminEmployeeCheckInListFiltersLocations,
  },
  positionTypePicker: {
    name: ADMIN_EMPLOYEE_CHECK_IN_FILTERS_POSITION,
    component: AdminEmployeeCheckInListFiltersPosTypes,
  },
};

/** How far from the list a page lies. */
const depths = { list: 0, filters: 1, detail: 1, locationPicker: 2, positionTypePicker: 2 };

const screenOptions = { ...(!isIos && ANDROID_DEFAULT_SCREENS_TRANSITIONS), headerShown: false, gestureEnabled: false };

/** The check-ins of a day. Which of its pages is shown, the slice says; there is never another beneath. */
export const AdminEmployeeCheckInStack = () => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(selectAdminEmployeeCheckInList);
  const { type } = page;
  const [shown, setShown] = useState({ type, isBack: false });
  if (type !== shown.type) setShown({ type, isBack: depths[type] < depths[shown.type] });
  const [date, setDate] = useState<string>();
  if (page.type === 'list' && page.info.date !== date) setDate(page.info.date);

  const today = useToday();
  // On another day nobody looks for the person who was open on the last.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useLayoutEffect(() => {
    if (type === 'detail') dispatch(AdminEmployeeCheckInListActions.goToList());
  }, [today]);
  const [listPages, setPages] = useState<CheckInPages>();
  const [place] = useState(createListPlace);
  return (
    <KeptListContext value={{ pages: listPages, setPages, place, date }}>
      <Stack.Navigator screenOptions={screenOptions}>
        {/* The list and its filters have one route: without a key, nobody would see one page go and another come. */}
        <Stack.Screen
          {...pages[type]}
          navigationKey={type}
          options={{ animationTypeForReplace: shown.isBack ? 'pop' : 'push' }}
        />
      </Stack.Navigator>
    </KeptListContext>
  );
};
