/*
 * Runs the list and the adding page on one native stack, with neither stack headers nor the swipe
 * back. The provider stands around the stack, so that a change made on one page is still known on
 * the other.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { SCHOOL_PREFERENCES_ADD, SCHOOL_PREFERENCES_ROOT } from '#/core/routes/routeNames';
import { SchoolPreferencesAdd } from './add/SchoolPreferencesAdd';
import { SchoolPreferencesScreen } from './list/SchoolPreferencesScreen';
import { SchoolMarksProvider } from './SchoolMarksProvider';

const Pages = createNativeStackNavigator({
  initialRouteName: SCHOOL_PREFERENCES_ROOT,
  screenOptions: { headerShown: false, gestureEnabled: false },
  screens: {
    [SCHOOL_PREFERENCES_ROOT]: SchoolPreferencesScreen,
    [SCHOOL_PREFERENCES_ADD]: SchoolPreferencesAdd,
  },
}).getComponent();

export const SchoolPreferences = () => (
  <SchoolMarksProvider>
    <Pages />
  </SchoolMarksProvider>
);
