/*
 * Maps the routes of an open absence to their screens in one native stack that starts at the form.
 * AbsenceV2Router mounts it inside the provider of the loaded absence, on which the pages that
 * read that absence depend. The pages share one header in place of the stack's own. The stack
 * keeps its state within the form's route of the host, which is why Reset can forget the open
 * pages there. The reasons and the choice of a substitute turn off the back gesture, so a swipe
 * can't skip what their way back does.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT,
  ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE,
  ABSENCE_NEEDS_REPLACEMENT_ROUTE,
  ABSENCE_NOTES_ROUTE,
  ABSENCE_POSITION_ROUTE,
  ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE,
  ABSENCE_SELECT_SUBSTITUTE_ROUTE,
  ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE,
  ABSENCE_VACANCY_DETAIL_ROUTE,
  ABSENCE_VACANCY_NOTES_ROUTE,
  ABSENCE_VACANCY_ROUTE,
  EDIT_DAY_ROUTE,
  EDIT_REASONS_ROUTE,
} from '#/core/routes/routeNames';
import { AbsenceHeader } from '../screen/AbsenceHeader';
import * as screens from './routeScreens';

/**
 * Made once, outside the component. Made during a render, it would be a new component type each
 * time, and React would mount the pages anew.
 */
const Stack = createNativeStackNavigator();

/** For pages whose way back also settles what was chosen on them. */
const noSwipeBack = { gestureEnabled: false } as const;

/** The pages of an open absence. */
export const Router = () => (
  <Stack.Navigator
    initialRouteName={ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT}
    screenOptions={{ header: () => <AbsenceHeader /> }}
  >
    <Stack.Screen name={ABSENCE_CREATE_EDIT_FORM_ROUTE_ROOT} component={screens.CreateAbsenceFormV2} />
    <Stack.Screen name={EDIT_DAY_ROUTE} component={screens.CreateAbsenceEditDayV2} />
    <Stack.Screen name={ABSENCE_POSITION_ROUTE} component={screens.CreateAbsenceEditPositions} />
    <Stack.Screen name={ABSENCE_NOTES_ROUTE} component={screens.AbsenceNotesScreen} />
    <Stack.Screen name={EDIT_REASONS_ROUTE} component={screens.CreateAbsenceEditReasonsV2} options={noSwipeBack} />
    <Stack.Screen name={ABSENCE_NEEDS_REPLACEMENT_ROUTE} component={screens.AbsenceNeedsReplacementScreen} />
    <Stack.Screen
      name={ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE}
      component={screens.AbsenceNeedsReplacementPeriodsScreen}
    />
    <Stack.Screen name={ABSENCE_VACANCY_ROUTE} component={screens.AbsenceVacancy} />
    <Stack.Screen name={ABSENCE_VACANCY_NOTES_ROUTE} component={screens.AbsenceVacancyNotes} />
    <Stack.Screen name={ABSENCE_VACANCY_DETAIL_ROUTE} component={screens.AbsenceVacancyDetail} />
    <Stack.Screen
      name={ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE}
      component={screens.AbsenceVacancyDetailAccountingCode}
    />
    <Stack.Screen name={ABSENCE_SELECT_SUBSTITUTE_ROUTE} component={screens.AbsenceSelectSub} options={noSwipeBack} />
    <Stack.Screen name={ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE} component={screens.AbsenceSelectSubFilters} />
  </Stack.Navigator>
);
