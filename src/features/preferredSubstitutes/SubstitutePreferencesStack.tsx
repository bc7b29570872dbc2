import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import { SUBSTITUTE_PREFS_ADD_SCREEN, SUBSTITUTE_PREFS_MAIN_SCREEN } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { SubstitutePreferencesAdd } from './add/SubstitutePreferencesAdd';
import { SubstitutePreferences } from './list/SubstitutePreferences';

/** The substitutes whom an employee would like to have, and those who were blocked. */
export const SubstitutePreferencesStack = createNativeStackNavigator({
  initialRouteName: SUBSTITUTE_PREFS_MAIN_SCREEN,
  screenOptions: isIos
    ? { headerShown: false, gestureEnabled: false }
    : { ...ANDROID_DEFAULT_SCREENS_TRANSITIONS, header: () => <PageHeader title={t('Substitute preferences')} /> },
  screens: {
    [SUBSTITUTE_PREFS_MAIN_SCREEN]: renderOnlyWhenFocused(SubstitutePreferences),
    [SUBSTITUTE_PREFS_ADD_SCREEN]: renderOnlyWhenFocused(SubstitutePreferencesAdd),
  },
}).getComponent();
