/*
 * Turns the type of the list's state in the store into the single screen that this navigator
 * holds. Nothing here navigates: an action changes the state, the screen declared for it replaces
 * the one before, and the last two types decide whether that looks like going forward or back.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useState } from 'react';
import {
  ADMIN_TIMESHEETS_V2_LIST_EXCEPTION_SCREEN,
  ADMIN_TIMESHEETS_V2_LIST_FILTERS_SCREEN,
  ADMIN_TIMESHEETS_V2_LIST_LOCATION_SCREEN,
  ADMIN_TIMESHEETS_V2_LIST_MAIN_SCREEN,
  ADMIN_TIMESHEETS_V2_LIST_POSITION_TYPE_SCREEN,
  ADMIN_TIMESHEETS_V2_LIST_STATUS_SCREEN,
} from '#/core/routes/routeNames';
import { useAppSelector } from '#/core/store/rootState';
import { AdminTimesheetsList } from './AdminTimesheetsList';
import type { AdminTimesheetsV2ListState } from './adminTimesheetsV2List';
import { AdminTimesheetsListFilters } from './filters/AdminTimesheetsListFilters';
import {
  AdminTimesheetsListFiltersExceptions,
  AdminTimesheetsListFiltersLocations,
  AdminTimesheetsListFiltersPosTypes,
  AdminTimesheetsListFiltersStatuses,
} from './filters/pickers';

type Type = AdminTimesheetsV2ListState['type'];

/**
 * Three states share this one entry. Because the name stays the same while the year and the pay
 * period are being chosen, the navigator keeps the list mounted instead of replacing it.
 */
const list = { name: ADMIN_TIMESHEETS_V2_LIST_MAIN_SCREEN, component: AdminTimesheetsList };
/**
 * The mapped type asks for an entry for each state, so a new state without a screen doesn't
 * compile.
 */
const screens: { readonly [State in Type]: { name: string; component: ComponentType } } = {
  needsSchoolYear: list,
  needsPayInfo: list,
  list,
  filters: { name: ADMIN_TIMESHEETS_V2_LIST_FILTERS_SCREEN, component: AdminTimesheetsListFilters },
  locationPicker: { name: ADMIN_TIMESHEETS_V2_LIST_LOCATION_SCREEN, component: AdminTimesheetsListFiltersLocations },
  positionTypePicker: {
    name: ADMIN_TIMESHEETS_V2_LIST_POSITION_TYPE_SCREEN,
    component: AdminTimesheetsListFiltersPosTypes,
  },
  statusPicker: { name: ADMIN_TIMESHEETS_V2_LIST_STATUS_SCREEN, component: AdminTimesheetsListFiltersStatuses },
  exceptionPicker: { name: ADMIN_TIMESHEETS_V2_LIST_EXCEPTION_SCREEN, component: AdminTimesheetsListFiltersExceptions },
};

/**
 * Going from list to filters, or to a picker, is forward. Going from locationPicker to filters, or
 * from filters to list, is back.
 */
const isForward = (from: Type, to: Type) => to.endsWith('Picker') || (to === 'filters' && from === 'list');

const Stack = createNativeStackNavigator();

/** The list or its filters: whatever the state says. */
export const AdminTimesheetsV2ListStack = () => {
  const type = useAppSelector((state) => state.adminTimesheetsV2List.type);
  const [shown, setShown] = useState({ type, previous: type });
  // Setting state while rendering makes React render again at once, before the children, so the
  // animation is chosen with the right pair. When list becomes filters, shown turns into filters
  // with list as previous, which gives a push.
  if (type !== shown.type) setShown({ type, previous: shown.type });
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, gestureEnabled: false }}>
      <Stack.Screen
        {...screens[type]}
        options={{ animationTypeForReplace: isForward(shown.previous, type) ? 'push' : 'pop' }}
      />
    </Stack.Navigator>
  );
};
