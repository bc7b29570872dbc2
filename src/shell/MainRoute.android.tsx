import { createDrawerNavigator } from '@react-navigation/drawer';
import type { ParamListBase } from '@react-navigation/native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCanDo } from '#/core/access/useCanDo';
import { useAppSelector } from '#/core/store/rootState';
import { PageEndContext } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Drawer } from './android/Drawer';
import { useAndroidRoleNavigation } from './android/useAndroidRoleNavigation';
import { permittedPages } from './roleTables';
import { usePreparedPages } from './usePreparedPages';

const Pages = createDrawerNavigator<ParamListBase>();

/** Where a signed-in person works: the pages of the role, and the menu that opens them. */
export function MainRoute() {
  const pages = permittedPages(useAndroidRoleNavigation().pages, useCanDo());
  usePreparedPages(pages);
  const headerHeight = useAppSelector((state) => state.headerHeight);
  return (
    <PageEndContext value={useSafeAreaInsets().bottom}>
      <Pages.Navigator
        drawerContent={(props) => <Drawer {...props} />}
        screenOptions={{
          headerShown: false,
          sceneStyle: { backgroundColor: colors.white },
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
        {pages.map(({ name, Component, startsOver }) => (
          <Pages.Screen key={name} name={name} component={Component} options={{ popToTopOnBlur: startsOver }} />
        ))}
      </Pages.Navigator>
    </PageEndContext>
  );
}
