/*
 * Builds the drawer navigator, with one screen for each page that `useAndroidRoleNavigation` gives
 * for the current role and `Drawer` as the menu. The menu starts below the app's header, whose
 * height comes from the store, and the pages are padded at the bottom by the safe area inset.
 */
import { createDrawerNavigator } from '@react-navigation/drawer';
import type { ParamListBase } from '@react-navigation/native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ADMIN_ADD_ROUTE } from '#/core/routes/routeNames';
import { useAppSelector } from '#/core/store/rootState';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Drawer } from './Drawer';
import { useAndroidRoleNavigation } from './useAndroidRoleNavigation';

/**
 * Created once, outside the component: made during a render it would be a new component type each
 * time, and its pages would lose their state.
 */
const Pages = createDrawerNavigator<ParamListBase>();

/** Where a signed-in person works: the pages of the role, and the menu that opens them. */
export function MainRoute() {
  // With no initial route named, the navigator starts at the first of these, so their order
  // matters. The page named `ADMIN_ADD_ROUTE` alone pops its inner stack when it loses focus.
  const { pages } = useAndroidRoleNavigation();
  const headerHeight = useAppSelector((state) => state.headerHeight);
  const { bottom } = useSafeAreaInsets();
  return (
    <Pages.Navigator
      drawerContent={(props) => <Drawer {...props} />}
      screenOptions={{
        headerShown: false,
        // The phone draws its navigation buttons over the app.
        sceneStyle: { paddingBottom: bottom, backgroundColor: colors.white },
        drawerType: 'front',
        overlayColor: colors.tranparent,
        drawerStyle: {
          marginTop: headerHeight,
          width: getResponsiveValue(264),
          borderTopRightRadius: 0,
          borderBottomRightRadius: 0,
          backgroundColor: colors.deepBlue,
        },
      }}
    >
      {pages.map(({ name, getComponent }) => (
        <Pages.Screen
          key={name}
          name={name}
          getComponent={getComponent}
          options={{ popToTopOnBlur: name === ADMIN_ADD_ROUTE }}
        />
      ))}
    </Pages.Navigator>
  );
}
