/*
 * Puts the list of marked schools and the page that adds to them on one native stack, which starts
 * at the list. The provider stands around the stack, so both pages share one set of marks.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { SCHOOL_PREFERENCES_ADD, SCHOOL_PREFERENCES_ROOT } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { SchoolPreferencesAdd } from './add/SchoolPreferencesAdd';
import { SchoolPreferencesScreen } from './list/SchoolPreferencesScreen';
import { SchoolMarksProvider } from './SchoolMarksProvider';

/**
 * Only the list takes its header from the stack. The adding page draws its own, since its title
 * depends on the status in its route.
 */
const Pages = createNativeStackNavigator({
  initialRouteName: SCHOOL_PREFERENCES_ROOT,
  screenOptions: ANDROID_DEFAULT_SCREENS_TRANSITIONS,
  screens: {
    [SCHOOL_PREFERENCES_ROOT]: {
      screen: SchoolPreferencesScreen,
      options: { header: () => <PageHeader title={t('schoolPreferences')} /> },
    },
    [SCHOOL_PREFERENCES_ADD]: { screen: SchoolPreferencesAdd, options: { headerShown: false } },
  },
}).getComponent();

export const SchoolPreferences = () => (
  <SchoolMarksProvider>
    <Pages />
  </SchoolMarksProvider>
);
